namespace Jorvat.Bench;

/// <summary>Runs one scenario and prints its figures.</summary>
static class Program
{
    static int Main(string[] arguments)
    {
        if (arguments is not [var name] || !Scenarios.All.TryGetValue(name, out var scenario))
        {
            Console.Error.WriteLine($"usage: Jorvat.Bench {string.Join('|', Scenarios.All.Keys)}");
            return 2;
        }
        scenario();
        return Figures.SawFault ? 1 : 0;
    }
}
