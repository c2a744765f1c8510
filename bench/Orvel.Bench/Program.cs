using Orvel.Bench;

// Names, or parts of them, as arguments run only those cases.
var bench = new Bench(args);
foreach (var type in typeof(Bench).Assembly.GetTypes())
    if (type.IsClass && typeof(IBenchCases).IsAssignableFrom(type))
        ((IBenchCases)Activator.CreateInstance(type)!).Run(bench);
bench.Print();
