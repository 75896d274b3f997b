namespace Jorvat.Spares.Ui;

/// <summary>The caption and the picture of a button.</summary>
public sealed class UpDownBtnContent : Component
{
    public required Label txtLbl;
    public required Sprite spr;
}
