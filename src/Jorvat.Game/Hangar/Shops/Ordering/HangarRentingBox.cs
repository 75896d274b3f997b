namespace Jorvat.Game.Hangar;

/// <summary>The box of the fitted bodykit, with what is left of its rent.</summary>
public class HangarRentingBox : HangarRentBox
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

    public override void SetBonusStatusText(Bodykit bodykit) => bonusStatsLabel.Show(bodykit);
}
