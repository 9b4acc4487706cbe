Console.WriteLine("Lunavere");
