/*
 * Creates a counting row for each positive figure of the last battle. FillStatisticFrame has to
 * run before CheckIfFrameIsEmpty, because CreateRow sets NotEmpty and the check shows or hides the
 * whole frame by it.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hud;

/// <summary>The column of the last battle's figures. It leaves out those that are zero.</summary>
public sealed class AfterBattleStatisticFrame : Component
{
    public required Template<BattleStatisticsFrameRow> battleStatisticsFrameRow;

    /// <summary>A column that places its children.</summary>
    public required SceneObject columnWrapper;

    public bool NotEmpty { get; private set; }

    public void FillStatisticFrame()
    {
        var result = Manager.BattleServer.result;
        CreateRow(result.Accuracy, "lblAccuracyInBattle");
        CreateRow(result.deaths, "lblDeathsInBattle");
        CreateRow(result.frags, "lblFragsInBattle");
        CreateRow(result.hits, "lblHitsInBattle");
        // The cast drops the fraction, so a mileage of 0.9 becomes 0 and gets no row.
        CreateRow((int)result.mileage, "lblMileageInBattle");
        CreateRow(result.shoots, "lblShootsInBattle");
        CreateRow(result.assistKills, "lblKillAssistInBattle");
        CreateRow(result.givenDamage + result.givenDamageSaclos, "lblGivenDemage");
        BattleStatisticsManager.CalcOverallBattleStatistics();
    }

    public void CheckIfFrameIsEmpty() => SceneObject.IsActive = NotEmpty;

    void CreateRow(int value, string key)
    {
        if (value <= 0)
            return;
        NotEmpty = true;
        var row = battleStatisticsFrameRow.Instantiate(columnWrapper);
        row.SceneObject.Name = key;
        row.statFieldName.Text = Localizer.GetText(key);
        // No minimum step is passed: 45 / 60 is 0, so a figure of 45 stays at 0 through the count
        // and then jumps to 45.
        CountUp.Start(row.statValue, value);
    }
}
