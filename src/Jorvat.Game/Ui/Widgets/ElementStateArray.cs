namespace Jorvat.Game.Ui;

/// <summary>One state of a <see cref="ConditionHelper"/>: the looks of all its elements.</summary>
public sealed record ElementStateArray(ElementState[] elementsArray, string description = "");
