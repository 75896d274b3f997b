using System.Reflection;
using System.Runtime;
using System.Runtime.CompilerServices;

namespace Jorvat.Desktop;

/// <summary>The runtime compiles a method at its first call, which would stall the frame of the first hit, kill or bonus.</summary>
static class Precompiler
{
    const BindingFlags Declared =
        BindingFlags.DeclaredOnly
        | BindingFlags.Public
        | BindingFlags.NonPublic
        | BindingFlags.Instance
        | BindingFlags.Static;

    static readonly (string Assembly, string[] Topics)[] BattleCode =
    [
        ("Jorvat.Game", ["Vehicle", "Battle", "Hud", "Controls", "Bots", "Presentation"]),
        ("Jorvat.Engine", ["Physics", "Navigation", "Tweening"]),
        ("Jitter2", ["Collision", "LinearMath"]),
    ];

    /// <summary>Compiles on a thread of its own. No static constructor runs for it.</summary>
    public static void Start() => new Thread(CompileAll) { IsBackground = true, Name = nameof(Precompiler) }.Start();

    /// <summary>Has the runtime note what it compiles in the first seconds, and compile that ahead at the next start.</summary>
    public static void ReplayLastStart(string folder)
    {
        ProfileOptimization.SetProfileRoot(folder);
        ProfileOptimization.StartProfile("start.profile");
    }

    /// <summary>One profile has no room for the whole start.</summary>
    public static void ReplayLastHangar() => ProfileOptimization.StartProfile("hangar.profile");

    static void CompileAll()
    {
        foreach (var (assembly, topics) in BattleCode)
        foreach (var type in Assembly.Load(assembly).GetTypes())
        {
            if (
                topics.Any(topic => type.Namespace?.StartsWith($"{assembly}.{topic}", StringComparison.Ordinal) == true)
            )
                Compile(type);
        }
    }

    static void Compile(Type type)
    {
        foreach (var method in type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared)))
        {
            if (method.ContainsGenericParameters || method.GetMethodBody() is null)
                continue;
            // A virtual method has no entry point, and so is not compiled, until its address has been asked for.
            method.MethodHandle.GetFunctionPointer();
            RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }
    }
}
