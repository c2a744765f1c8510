Console.WriteLine("Orvel.Pack");
