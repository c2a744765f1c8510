Console.WriteLine("Orvel.Bench");
