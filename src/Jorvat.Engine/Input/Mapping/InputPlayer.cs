namespace Jorvat.Engine.Input;

/// <summary>One player's actions, joined from all his controllers once a frame.</summary>
public sealed class InputPlayer
{
    /// <summary>An axis pushed this far the positive way counts as a held button.</summary>
    const float PressPoint = 0.5f;

    readonly InputConfiguration configuration;
    readonly Dictionary<int, ActionState> byId;
    readonly Dictionary<string, ActionState> byName;

    internal InputPlayer(int id, InputConfiguration configuration)
    {
        Id = id;
        this.configuration = configuration;
        Maps = new ControllerMaps(configuration);
        Behaviors = [.. configuration.BehaviorIds.Select(behaviorId => new InputBehavior(behaviorId))];
        byId = configuration.Actions.ToDictionary(
            action => action.Id,
            action => new ActionState(Behaviors.Single(behavior => behavior.Id == action.BehaviorId))
        );
        byName = configuration.Actions.ToDictionary(action => action.Name, action => byId[action.Id]);
    }

    public int Id { get; }
    public string Name => configuration.PlayerName;
    public ControllerMaps Maps { get; }
    public IReadOnlyList<InputBehavior> Behaviors { get; }

    public VirtualController? FindController(string tag) =>
        configuration.VirtualControllers.FirstOrDefault(controller => controller.Tag == tag);

    /// <summary>From -1 to 1. Like the buttons, an action that the configuration lacks is always at rest.</summary>
    public float GetAxis(string action) => byName.GetValueOrDefault(action)?.Value ?? 0;

    public bool GetButton(string action) => byName.GetValueOrDefault(action) is { IsHeld: true };

    public bool GetButtonDown(string action) => byName.GetValueOrDefault(action) is { IsHeld: true, WasHeld: false };

    public bool GetButtonUp(string action) => byName.GetValueOrDefault(action) is { IsHeld: false, WasHeld: true };

    /// <summary>Returns the kinds of controller that fed an action, one bit each.</summary>
    internal int Evaluate()
    {
        var kindsInUse = 0;
        for (var i = 0; i < Maps.All.Count; i++)
        {
            if (Maps.IsEnabled(Maps.All[i]) && Gather(Maps.All[i]))
                kindsInUse |= 1 << (int)Maps.All[i].Controller.Kind;
        }
        foreach (var state in byId.Values)
            state.Settle();
        return kindsInUse;
    }

    bool Gather(ControllerMap map)
    {
        var isInUse = false;
        for (var i = 0; i < map.Bindings.Count; i++)
        {
            var binding = map.Bindings[i];
            var value = map.Controller.Read(binding);
            if (value == 0 || !byId.TryGetValue(binding.ActionId, out var state))
                continue;
            state.Push(binding.Direction == AxisDirection.Negative ? -value : value);
            isInUse = true;
        }
        return isInUse;
    }

    /// <summary>The strongest push each way counts, so two keys are no faster than one and opposite keys cancel.</summary>
    sealed class ActionState(InputBehavior behavior)
    {
        float positive;
        float negative;

        public float Value { get; private set; }
        public bool WasHeld { get; private set; }
        public bool IsHeld => Value >= PressPoint;

        public void Push(float value) =>
            (positive, negative) = (MathF.Max(positive, value), MathF.Min(negative, value));

        public void Settle()
        {
            WasHeld = IsHeld;
            Value = behavior.Shape(positive + negative);
            positive = negative = 0;
        }
    }
}
