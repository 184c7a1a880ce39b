/*
 * Finds the concrete commands by reflection, so a new one needs only a public parameterless
 * constructor. The first argument picks one by its exact name; an unknown name prints the list and
 * returns 2.
 */
using Mabbo.Bench;

var commands = typeof(Command).Assembly.GetTypes()
    .Where(type => type.IsSubclassOf(typeof(Command)) && !type.IsAbstract)
    .Select(type => (Command)Activator.CreateInstance(type)!)
    .OrderBy(command => command.Name)
    .ToList();

if (args.Length > 0 && commands.Find(command => command.Name == args[0]) is { } wanted) return wanted.Run(args[1..]);

Console.WriteLine("The workbench: commands that measure, make and check things.");
foreach (var command in commands) Console.WriteLine($"  {command.Name,-20} {command.About}");
return args.Length == 0 ? 0 : 2;
