global using static Server.Refusal;
