Console.WriteLine("Orbolo");
