namespace Jorvat.Game.Ui;

/// <summary>Objects that are shown while all the listed flags are set.</summary>
public record VisualState<T>(T[] states, SceneObject[] objectsToActivate)
    where T : struct, Enum;
