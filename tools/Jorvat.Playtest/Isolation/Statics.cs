using System.Collections.Concurrent;
using System.Reflection;

namespace Jorvat.Playtest.Isolation;

/// <summary>Runs the type initialisers inside one client, in place of the runtime, which would run each only once.</summary>
public static class Statics
{
    internal const string Initialiser = "<Initialise>";
    internal const string ReadyFlag = "<ready>";

    const BindingFlags Own =
        BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, bool> InUse = [];

    /// <summary>Every static field of the client that has been touched so far.</summary>
    public static IEnumerable<FieldInfo> Fields =>
        InUse.Keys.SelectMany(type => type.GetFields(Own)).Where(known => !known.IsLiteral);

    /// <summary>Woven code calls this before it first touches the statics of a type.</summary>
    public static void Prepare(RuntimeTypeHandle handle)
    {
        var type = Type.GetTypeFromHandle(handle)!;
        // As in the runtime, other threads wait for the initialiser, and its own thread passes.
        lock (type)
        {
            if (type.GetField(ReadyFlag, Own) is not { } ready || !InUse.TryAdd(type, true))
                return;
            type.GetMethod(Initialiser, Own)?.CreateDelegate<Action>()();
            ready.SetValue(null, true);
        }
    }

    /// <summary>Puts every static field back to where a new process has it.</summary>
    public static void Forget()
    {
        foreach (var field in Fields)
            field.SetValue(null, null);
        InUse.Clear();
    }
}
