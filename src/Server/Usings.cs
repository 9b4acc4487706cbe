global using static Server.RefusedException;
