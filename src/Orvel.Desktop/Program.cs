Console.WriteLine("Orvel");
