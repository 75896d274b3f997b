namespace Jorvat.Engine.Input;

/// <summary>One finger in this frame, in pixels from the lower left corner.</summary>
public readonly record struct Touch(int Finger, Vector2 Position, Vector2 Movement, TouchPhase Phase)
{
    public bool IsOver => Phase is TouchPhase.Ended or TouchPhase.Cancelled;
}
