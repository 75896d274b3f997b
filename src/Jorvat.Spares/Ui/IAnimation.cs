namespace Jorvat.Spares.Ui;

/// <summary>The motion of one step.</summary>
public interface IAnimation
{
    /// <summary>Remembers how the step's target looks now.</summary>
    void Init(AnimUIComponent component);

    /// <summary>Moves on by one frame.</summary>
    void Anim(float time);

    void Reset();
}
