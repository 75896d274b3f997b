/*
 * Turns a dotted path into a delegate that reads the running game by reflection, and judges or
 * prints what comes out. Reader looks the type up once, then each call of the delegate walks the
 * remaining names afresh through Read, so it follows the game as it changes. Read settles for each
 * name whether it needs an owner, and borrows a component from the scene when it has none.
 */
using System.Reflection;
using Jorvat.Engine.Running;
using Jorvat.Engine.Scenes;
using Jorvat.Game.Platform;

namespace Jorvat.Playtest;

/// <summary>Reads the game's state by a path such as <c>BattleController.MyVehicle.Armor</c>.</summary>
static class Members
{
    const BindingFlags Any =
        BindingFlags.Public
        | BindingFlags.NonPublic
        | BindingFlags.Static
        | BindingFlags.Instance
        | BindingFlags.FlattenHierarchy;

    /// <summary>An instance member right after a component's type is read from the first such component in the scene.</summary>
    public static Func<object?> Reader(string path)
    {
        // The path needs a type and at least one member. Nested types are passed over, and the
        // first match wins, from the assembly of Multiplayer before that of App.
        var names = path.Split('.');
        var type =
            new[] { typeof(Multiplayer), typeof(App) }
                .SelectMany(known => known.Assembly.GetTypes())
                .FirstOrDefault(type => type.Name == names[0] && !type.IsNested)
            ?? throw new PlaytestException($"There is no type '{names[0]}'.");
        // For A.B.C, B is read from type A, then C from the runtime type of B's value. A null on
        // the way makes the result null, while an unknown name throws.
        return () =>
            names[2..]
                .Aggregate(
                    Read(type, null, names[1]),
                    (owner, name) => owner is null ? null : Read(owner.GetType(), owner, name)
                );
    }

    /// <summary>
    /// The 0 matches an int only, so a float or double of zero counts as set. A destroyed entity
    /// counts as unset although its reference is not null.
    /// </summary>
    public static bool IsSet(object? value) =>
        value is not (null or false or 0 or "" or SceneEntity { IsDestroyed: true });

    public static string Show(object? value) =>
        value is IEnumerable items and not string
            ? $"[{string.Join(", ", items.Cast<object?>().Select(Show))}]"
            : value?.ToString() ?? "null";

    /// <summary>
    /// Static members are matched first because they need no owner. Without an owner and without
    /// such a component in the scene, an instance member reads as null.
    /// </summary>
    static object? Read(Type type, object? owner, string name) =>
        type.GetMember(name, Any).FirstOrDefault() switch
        {
            FieldInfo { IsStatic: true } field => ReadStatic(field),
            PropertyInfo { GetMethod.IsStatic: true } property => property.GetValue(null),
            FieldInfo field => (owner ?? InScene(type)) is { } target ? field.GetValue(target) : null,
            PropertyInfo property => (owner ?? InScene(type)) is { } target ? property.GetValue(target) : null,
            _ => throw new PlaytestException($"{type.Name} has no field or property '{name}'."),
        };

    static object? ReadStatic(FieldInfo field)
    {
        Isolation.Statics.Prepare(field.DeclaringType!.TypeHandle);
        return field.GetValue(null);
    }

    static Component? InScene(Type type) =>
        Stage.FindAll<Component>(includeInactive: true).FirstOrDefault(type.IsInstanceOfType);
}
