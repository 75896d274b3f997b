namespace Jorvat.Game.Ui;

/// <summary>What a state changes of an element. An aspect that is not given stays as it is.</summary>
public sealed record ElementStateData(Color? color = null, string? text = null, Vector3? localPosition = null);
