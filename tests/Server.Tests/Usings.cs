global using static Server.Refusal;
global using static Players.Client;
