using Mono.Cecil;

namespace Jorvat.Tests;

/// <summary>Keeps the lower layers from reaching up. It reads the compiled code, so no kind of using line gets past it.</summary>
public class LayerTests
{
    /// <summary>From the bottom up. A topic may use the rows before its own, and not its neighbours in the row.</summary>
    static readonly Dictionary<string, string[][]> Layers = new()
    {
        ["Jorvat.Engine"] =
        [
            ["Mathematics"],
            ["Hosting"],
            ["Input", "Routines", "Signals", "Storage"],
            ["Scenes", "Web"],
            ["Assets"],
            ["Audio", "Physics"],
            ["Navigation", "Rendering"],
            ["Interface"],
            ["Tweening"],
            ["Running"],
        ],
        // The game's other topics lie above these and call each other freely.
        ["Jorvat.Game"] =
        [
            ["Platform"],
            ["Foundation"],
        ],
    };

    static readonly Dictionary<string, string[]> Exceptions = new()
    {
        ["Jorvat.Engine"] =
        [
            // A routine or a timer ends with the component that started it.
            "Routine uses Scenes",
            "Timers uses Scenes",
            // Contacts are hooks of a component, and a move must reach the object's body, colliders and widget.
            "Component uses Physics",
            "SceneObject uses Interface",
            "SceneObject uses Physics",
        ],
        ["Jorvat.Game"] =
        [
            // The dispatcher has GameData register the wire's types before the first event can arrive.
            "Dispatcher uses Data",
            // This payload is a vehicle effect on the wire, with its source and its icon.
            "EventInfo_IE uses Battle",
            "EventInfo_IE uses Hud",
            "EventInfo_IE uses Vehicle",
            // Pooled templates lie in the edition's folder, which GameManager names.
            "Pool uses Battle",
        ],
    };

    [Theory]
    [InlineData("Jorvat.Engine"), InlineData("Jorvat.Game")]
    public void Lower_layers_reach_up_only_where_it_is_explained(string project)
    {
        using var module = Read(project);
        var upward =
            from type in module.GetTypes()
            let user = Outermost(type)
            where HeightOf(user) < int.MaxValue
            from used in UsedBy(type).SelectMany(Spelled).Select(Outermost)
            where used.Scope == module && used.Namespace.StartsWith(project, StringComparison.Ordinal)
            where used.Namespace != user.Namespace && HeightOf(used) >= HeightOf(user)
            select $"{user.Name} uses {TopicOf(used)}";

        Assert.Equal(Exceptions[project].Order(), upward.Distinct().Order());

        int HeightOf(TypeReference type) =>
            Array.FindIndex(Layers[project], row => row.Contains(TopicOf(type))) is >= 0 and var row
                ? row
                : int.MaxValue;
    }

    /// <summary>Everybody else hears and sends the values of an event by name.</summary>
    [Theory]
    [InlineData("Jorvat.Game"), InlineData("Jorvat.Spares")]
    public void Only_notices_know_where_a_value_lies_in_a_payload(string project)
    {
        using var module = Read(project);
        var others =
            from type in module.GetTypes()
            where TopicOf(Outermost(type)) != "Foundation"
            where !type.Interfaces.Any(contract => contract.InterfaceType.Name == typeof(INotice<>).Name)
            from used in UsedBy(type).SelectMany(Spelled)
            where used.Name.StartsWith("EventInfo_", StringComparison.Ordinal)
            where used.Name != nameof(EventInfo_SimpleEvent)
            select $"{Outermost(type).Name} uses {used.Name}";

        Assert.Empty(others.Distinct());
    }

    static ModuleDefinition Read(string project) =>
        ModuleDefinition.ReadModule(Path.Combine(AppContext.BaseDirectory, $"{project}.dll"));

    static string TopicOf(TypeReference type) => type.Namespace.Split('.')[^1];

    static TypeReference Outermost(TypeReference type) => type.DeclaringType is { } outer ? Outermost(outer) : type;

    static IEnumerable<TypeReference?> UsedBy(TypeDefinition type) =>
        [
            type.BaseType,
            .. type.Interfaces.Select(contract => contract.InterfaceType),
            .. type.Fields.SelectMany(NamedIn),
            .. type.Methods.SelectMany(NamedIn),
            .. type
                .Methods.SelectMany(method => method.Body?.Instructions ?? [])
                .SelectMany(step => NamedIn(step.Operand)),
        ];

    static IEnumerable<TypeReference> NamedIn(object? member) =>
        member switch
        {
            TypeReference type => [type],
            FieldReference field => [field.DeclaringType, field.FieldType],
            GenericInstanceMethod call => [.. call.GenericArguments, .. NamedIn(call.ElementMethod)],
            MethodReference method =>
            [
                method.DeclaringType,
                method.ReturnType,
                .. method.Parameters.Select(parameter => parameter.ParameterType),
            ],
            _ => [],
        };

    /// <summary>The plain types that an array, a reference or a generic type is made of.</summary>
    static IEnumerable<TypeReference> Spelled(TypeReference? type) =>
        type switch
        {
            null or GenericParameter or FunctionPointerType => [],
            GenericInstanceType generic => [generic.ElementType, .. generic.GenericArguments.SelectMany(Spelled)],
            TypeSpecification wrapped => Spelled(wrapped.ElementType),
            _ => [type],
        };
}
