global using static Server.Refusal;
global using static Server.Tests.Client;
