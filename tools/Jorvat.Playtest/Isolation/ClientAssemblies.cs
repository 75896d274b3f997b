using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.Loader;

namespace Jorvat.Playtest.Isolation;

/// <summary>
/// One more copy of the client's code, with statics of its own. Compiling a copy takes ten times as long as playing
/// from the start into a battle, so a copy that is given back forgets its statics and serves the next client.
/// </summary>
sealed class ClientAssemblies : AssemblyLoadContext
{
    static readonly string[] Shared = ["Jorvat.Relay", "Jorvat.Server"];
    static readonly ConcurrentDictionary<string, Lazy<(byte[] Code, byte[] Symbols)>> Images = [];

    // The copy on top has been used last, and so has the most code compiled.
    static readonly ConcurrentStack<ClientAssemblies> Idle = [];

    public static ClientAssemblies Take() => Idle.TryPop(out var copy) ? copy : new();

    public static bool IsPerClient(string assembly) =>
        assembly.StartsWith("Jorvat.", StringComparison.Ordinal) && !Shared.Contains(assembly);

    public void GiveBack()
    {
        TwinOf(typeof(Statics)).GetMethod(nameof(Statics.Forget))!.CreateDelegate<Action>()();
        Idle.Push(this);
    }

    public Type TwinOf(Type outer) =>
        LoadFromAssemblyName(outer.Assembly.GetName()).GetType(outer.FullName!, throwOnError: true)!;

    protected override Assembly? Load(AssemblyName name)
    {
        if (!IsPerClient(name.Name!))
            return null;
        var (code, symbols) = Images.GetOrAdd(name.Name!, assembly => new(() => StaticsWeaver.Weave(assembly))).Value;
        return LoadFromStream(new MemoryStream(code), new MemoryStream(symbols));
    }
}
