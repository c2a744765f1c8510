using Orvel.Bench;

// Without arguments, all cases run. Otherwise, only cases whose names contain an argument run.
var bench = new Bench(args);
foreach (var type in typeof(Bench).Assembly.GetTypes())
    if (type.IsClass && typeof(IBenchCases).IsAssignableFrom(type))
        ((IBenchCases)Activator.CreateInstance(type)!).Run(bench);
bench.Print();
