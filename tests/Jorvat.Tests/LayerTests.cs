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

    static readonly string[] CallsFromData =
    [
        // The profile and the options come from the backend.
        "GameData calls Manager",
        "GameData calls Secrets",
        "ProfileInfo calls Manager",
        "ProfileInfo calls Revisions",
        "ProfileInfo calls Secrets",
        // Texts and dates.
        "ConsumableInfo calls Localizer",
        "GameData calls Clock",
        "GameData calls Localizer",
        "ProfileInfo calls Localizer",
        "ProfileInfo calls MiscTools",
        // The totals of all battles are stored with the profile, and kept by the one who counts them.
        "ProfileInfo calls BattleStatisticsManager",
        // The start-up speaks to the player before there is a page, and sends him back to the choice of server.
        "GameData calls KorvixSplashScreen",
        "GameData calls MessageBox",
        "GameData calls ServerChooser",
        // Each of these gets its own section of the options, and one that is missing must stop the start.
        "GameData calls BankData",
        "GameData calls DailyBonus",
        "GameData calls MatchMaker",
        "GameData calls ThirdPartyAdsManager",
        // It registers what travels between players as a whole.
        "GameData calls BonusInfo",
        "GameData calls PlayerDisconnectInfo",
        "GameData calls RoomCountryInfo",
        // Its answers depend on the scene on show.
        "GameData calls BattleController",
        "GameData calls BattleGUI",
        "GameData calls HangarController",
    ];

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

    /// <summary>Data tells, and pages listen. It may still make, keep and read the records of other topics.</summary>
    [Fact]
    public void Data_calls_other_topics_only_where_it_is_explained()
    {
        using var module = Read("Jorvat.Game");
        string[] atMost = ["Jorvat.Game.Platform", "Jorvat.Game.Foundation", "Jorvat.Game.Data"];
        var calls =
            from type in module.GetTypes()
            where TopicOf(Outermost(type)) == "Data"
            from step in type.Methods.SelectMany(method => method.Body?.Instructions ?? [])
            where step.Operand is FieldReference or MethodReference
            let member = ((MemberReference)step.Operand).Resolve()
            let topic = Outermost(member.DeclaringType).Namespace
            where topic.StartsWith("Jorvat.Game.", StringComparison.Ordinal) && !atMost.Contains(topic)
            where IsShared(member) || IsComponent(member.DeclaringType)
            select $"{Outermost(type).Name} calls {member.DeclaringType.Name.Split('`')[0]}";

        Assert.Equal(CallsFromData.Order(), calls.Distinct().Order());

        // A record's own factory is as good as its constructor.
        static bool IsShared(IMemberDefinition member) =>
            member switch
            {
                FieldDefinition field => field.IsStatic,
                MethodDefinition method => method.IsStatic && method.ReturnType != method.DeclaringType,
                _ => false,
            };

        static bool IsComponent(TypeDefinition? type) =>
            type != null && (type.FullName == typeof(Component).FullName || IsComponent(type.BaseType?.Resolve()));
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

    static ModuleDefinition Read(string project)
    {
        var folder = AppContext.BaseDirectory;
        var neighbours = new DefaultAssemblyResolver();
        neighbours.AddSearchDirectory(folder);
        return ModuleDefinition.ReadModule(
            Path.Combine(folder, $"{project}.dll"),
            new() { AssemblyResolver = neighbours }
        );
    }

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
