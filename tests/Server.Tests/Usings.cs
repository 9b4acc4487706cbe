global using static Server.RefusedException;
global using static Players.Client;
