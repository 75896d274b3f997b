namespace Jorvat.Game.Hangar;

/// <summary>The box of a module on its way, with the price of having it now.</summary>
public sealed class HangarDeliverBox : HangarBuyingBox
{
    public required TimerBar timer;

    public float Progress
    {
        get => timer.Progress;
        set => timer.Progress = value;
    }

    public long Remain
    {
        set => timer.SetTimeRemainText(value);
    }
}
