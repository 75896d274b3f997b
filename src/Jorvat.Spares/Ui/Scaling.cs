namespace Jorvat.Spares.Ui;

/// <summary>Grows an object by a fifth of its smaller scale and shrinks it back.</summary>
public sealed class Scaling : SwingAnimation
{
    Vector3 startScale;

    public override void Reset() => Target.LocalScale = startScale;

    protected override void Remember() => startScale = Target.LocalScale;

    protected override void Advance(float share) =>
        Target.LocalScale += new Vector3(1, 1, 0) * share * MathF.Min(startScale.X, startScale.Y) / 5;
}
