using Orvel.Bench;

// Arguments choose the cases whose names contain them; without any, all run.
var bench = new Bench(args);
foreach (var type in typeof(Bench).Assembly.GetTypes())
    if (type.IsClass && typeof(IBenchCases).IsAssignableFrom(type))
        ((IBenchCases)Activator.CreateInstance(type)!).Run(bench);
bench.Print();
