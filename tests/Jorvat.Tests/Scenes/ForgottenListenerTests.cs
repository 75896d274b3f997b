/*
 * Plays a battle, goes home, and then searches the client's static fields for delegates that still
 * call something destroyed. Forgotten walks the objects reachable from each static with a stack,
 * where every value carries a mark that says whether a delegate calls it. MayHoldDelegates keeps
 * the walk to types worth following, and PartsOf lists the fields to follow.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using Jorvat.Playtest;
using Jorvat.Playtest.Isolation;

namespace Jorvat.Tests.Scenes;

/// <summary>What has gone must listen no more: it would act on a scene that is over, and keep all of it in memory.</summary>
public sealed class ForgottenListenerTests
{
    [Fact]
    public void After_a_battle_no_event_still_calls_what_went_with_it()
    {
        using var bed = new Testbed();
        var player = bed.Join();
        player.Play("battle 701 Team fight 20 go home wait 5");

        // Sorted and without repeats, so that a failure lists each forgotten listener once and in
        // a steady order.
        Assert.Equal([], player.Get(() => Forgotten().Distinct().Order().ToArray()));
    }

    /// <summary>Inside the client: follows each static to the delegates that can be reached from it.</summary>
    static IEnumerable<string> Forgotten()
    {
        // Compares by reference, since two equal objects may hold different delegates. It also
        // ends the walk where objects refer to each other in a circle.
        HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
        foreach (var field in Statics.Fields)
        {
            Stack<(object Value, bool IsListener)> left = [];
            Push(field.GetValue(null), isListener: false);
            while (left.TryPop(out var next))
            {
                var (value, isListener) = next;
                if (value is SceneEntity entity)
                {
                    // An entity is judged but not entered. Being held by a static is not enough to
                    // be reported: it must be destroyed and also be the target of a delegate.
                    if (isListener && entity.IsDestroyed)
                        yield return $"{field.DeclaringType!.Name}.{field.Name} calls {entity.GetType().Name}";
                }
                else if (value is Delegate handlers)
                    foreach (var handler in handlers.GetInvocationList())
                        Push(handler.Target, isListener: true);
                else if (value is Array items)
                    foreach (var item in items)
                        Push(item, isListener);
                else
                    foreach (var part in PartsOf(value.GetType()))
                        Push(part.GetValue(value), isListener && IsClosure(value.GetType()));
            }

            void Push(object? value, bool isListener)
            {
                // Entities skip the check for known objects, because one may be met first as a
                // plain value and later as a listener, and only the second counts. This cannot run
                // in circles, as entities are never entered. A type without a namespace counts as
                // the client's own.
                if (value is not null && MayHoldDelegates(value.GetType()) && (value is SceneEntity || seen.Add(value)))
                    left.Push((value, isListener));
            }
        }
    }

    /// <summary>
    /// The compiler puts this attribute on the classes that hold a lambda's captured variables.
    /// </summary>
    static bool IsClosure(Type type) => type.IsDefined(typeof(CompilerGeneratedAttribute));

    /// <summary>The client's own objects and the collections that they lie in.</summary>
    static bool MayHoldDelegates(Type type) =>
        type.IsArray
            ? !type.GetElementType()!.IsPrimitive && MayHoldDelegates(type.GetElementType()!)
            : !type.IsPrimitive
                && !type.IsEnum
                && (
                    type.Namespace?.StartsWith("Jorvat.", StringComparison.Ordinal) != false
                    || type.Namespace.StartsWith("System.Collections", StringComparison.Ordinal)
                    || type.IsAssignableTo(typeof(Delegate))
                    || type.Name.StartsWith("ValueTuple", StringComparison.Ordinal)
                    || type == typeof(object)
                );

    static IEnumerable<FieldInfo> PartsOf(Type? type)
    {
        // Reflection does not return the private fields of a base class when asked for those of a
        // derived one, so each level is asked for its own.
        for (; type is not null; type = type.BaseType)
            foreach (
                var part in type.GetFields(
                    BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly
                )
            )
                yield return part;
    }
}
