/*
 * Holds the cards on show together with their running timers. The caller starts a card's timer
 * before saving it; from then on removing a card or clearing the list also stops the timer, so it
 * cannot fire for a card already gone.
 */
import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import type { WaitingToDo } from '@/api/todo'

/** A to-do's card above the pages. */
export interface ToDoCard {
  id: number
  todo: WaitingToDo
  timer: ReturnType<typeof setTimeout>
}

export const useTodoStore = defineStore('todo', () => {
  /** The last one lies on top. */
  const todoPopList = shallowRef<ToDoCard[]>([])

  function clearTodoPopList() {
    todoPopList.value.forEach(({ timer }) => clearTimeout(timer))
    todoPopList.value = []
  }

  return {
    todoPopList,
    saveTodoPopList: (card: ToDoCard) => void (todoPopList.value = [...todoPopList.value, card]),
    removeTodoPopList(removed: ToDoCard) {
      clearTimeout(removed.timer)
      // Compares the object, not the id, so another card with the same id stays.
      todoPopList.value = todoPopList.value.filter((card) => card !== removed)
    },
    clearTodoPopList,
    resetUserData: clearTodoPopList,
  }
})
