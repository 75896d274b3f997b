namespace Jorvat.Engine.Interface;

/// <summary>Fills its rectangle with its colour.</summary>
public sealed class Dimmer : Visual
{
    internal override void Draw(DrawList list)
    {
        var box = Anchor.BoxOf(Size);
        list.Fill(box.Min, box.Max, Vector4.One);
    }
}
