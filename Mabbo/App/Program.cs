Console.WriteLine("Mabbo");
