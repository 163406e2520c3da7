/** The law firms are in China, wherever this machine stands; read before the first time is. */
process.env.TZ = 'Asia/Shanghai'
