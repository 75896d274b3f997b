namespace Jorvat.Engine.Input;

/// <summary>Ties a key, a part of the mouse or an element of a virtual controller to an action.</summary>
public sealed record InputBinding(int ActionId, AxisDirection Direction = AxisDirection.Positive)
{
    /// <summary>Given by the map that holds the binding.</summary>
    public int Id { get; internal init; }

    /// <summary><see cref="Key.None"/> keeps the binding's place without binding anything.</summary>
    public Key Key { get; init; }

    /// <summary>A second key that must be held too.</summary>
    public Key Modifier { get; init; }

    /// <summary>A <see cref="MouseElement"/>, or the id of a <see cref="VirtualElement"/>.</summary>
    public int ElementId { get; init; }

    public static InputBinding OfKey(int actionId, Key key, AxisDirection direction = AxisDirection.Positive) =>
        new(actionId, direction) { Key = key };

    public static InputBinding OfMouse(int actionId, MouseElement element) => OfElement(actionId, (int)element);

    public static InputBinding OfElement(int actionId, int elementId) => new(actionId) { ElementId = elementId };
}
