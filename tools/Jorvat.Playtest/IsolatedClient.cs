using System.Reflection;
using System.Runtime.CompilerServices;
using Jorvat.Playtest.Isolation;

namespace Jorvat.Playtest;

/// <summary>
/// One client with static state of its own, so that several can share a process. Code enters as a lambda. What the
/// lambda captures is copied in, and its result out: values of the framework, the relay and the server pass as they
/// are, and so do enumeration values, but the client's own objects cannot cross.
/// </summary>
public sealed class IsolatedClient : IDisposable
{
    const BindingFlags Fields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    ClientAssemblies? assemblies = ClientAssemblies.Take();

    ClientAssemblies Assemblies => assemblies ?? throw new ObjectDisposedException(nameof(IsolatedClient));

    /// <param name="around">A static method that the client runs the lambda through.</param>
    public T Get<T>(Func<T> read, Action<Action>? around = null)
    {
        var result = Invoke(read, around);
        return (T)(typeof(T).IsEnum ? Enum.ToObject(typeof(T), result!) : result)!;
    }

    public void Do(Action act, Action<Action>? around = null) => Invoke(act, around);

    public void Dispose() => Interlocked.Exchange(ref assemblies, null)?.GiveBack();

    object? Invoke(Delegate outer, Action<Action>? around)
    {
        if (around is null)
            return Call(outer);
        object? result = null;
        Call(
            around,
            () =>
            {
                result = Call(outer);
            }
        );
        return result;
    }

    object? Call(Delegate outer, params object[] arguments)
    {
        var method = TwinOf(outer.Method);
        var target = CopyIn(outer.Target);
        if (target is null && !method.IsStatic)
            throw new ArgumentException(
                $"The lambda uses a member of its {outer.Target!.GetType().Name}, which cannot enter the client. "
                    + "Copy the value into a local variable, and use that."
            );
        return method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }

    MethodInfo TwinOf(MethodInfo outer) =>
        (MethodInfo)
            Assemblies
                .TwinOf(outer.DeclaringType!)
                .GetMember(outer.Name, MemberTypes.Method, Fields | BindingFlags.Static)
                .First(twin => twin.ToString() == outer.ToString());

    object? CopyIn(object? value)
    {
        if (value?.GetType() is not { } type || type.IsArray || value is TimeProvider or HttpMessageHandler)
            return value;
        if (!ClientAssemblies.IsPerClient(type.Assembly.GetName().Name!))
            return value;
        var twin = Assemblies.TwinOf(type.IsGenericType ? type.GetGenericTypeDefinition() : type);
        if (type.IsEnum)
            return Enum.ToObject(twin, value);
        if (!type.IsValueType && !type.IsDefined(typeof(CompilerGeneratedAttribute)))
            return null;

        var copy = RuntimeHelpers.GetUninitializedObject(twin);
        foreach (var field in twin.GetFields(Fields))
        {
            var captured = CopyIn(type.GetField(field.Name, Fields)!.GetValue(value));
            if (field.FieldType.IsInstanceOfType(captured))
                field.SetValue(copy, captured);
        }
        return copy;
    }
}
