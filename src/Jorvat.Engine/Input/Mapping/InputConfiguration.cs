namespace Jorvat.Engine.Input;

/// <summary>The game's actions and what is bound to them out of the box.</summary>
public sealed class InputConfiguration
{
    /// <summary>Part of the keys under which maps are stored, so it must not change between versions.</summary>
    public string PlayerName { get; init; } = "Player0";
    public IReadOnlyList<InputAction> Actions { get; init; } = [];
    public IReadOnlyList<MapCategory> Categories { get; init; } = [];
    public IReadOnlyList<int> LayoutIds { get; init; } = [0];
    public IReadOnlyList<int> BehaviorIds { get; init; } = [0];
    public IReadOnlyList<VirtualController> VirtualControllers { get; init; } = [];
    public IReadOnlyList<ControllerMap> DefaultMaps { get; init; } = [];
}
