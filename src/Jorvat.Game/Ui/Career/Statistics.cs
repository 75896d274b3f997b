/*
 * Shows the player's overall totals and the buttons for clans, achievements and rating.
 * ShowStatistics opens the page, fills each label by its key and then sets up the buttons. The
 * clan caption is also refreshed on ClanChanged, so it follows a change without the page being
 * opened again.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;

namespace Jorvat.Game.Ui;

/// <summary>The page with the player's totals of all time.</summary>
public sealed class Statistics : Component
{
    public const string PageName = "Statistics";

    /// <summary>The labels, by the key of the total that each shows.</summary>
    public required IReadOnlyDictionary<string, Label> totals;
    public required SceneObject btnClans;
    public required LabelLocalizationAgent[] btnClansAgents;
    public SceneObject? btnAchievements;
    public SceneObject? btnRating;
    public SceneObject? gameCenterButtonsWraper;

    public static Statistics? Instance => Sole<Statistics>.Instance;

    public static void CloseStatistics() => GUIPager.Back();

    public static void OpenClansWebPageFromStatistics()
    {
        // The page is left first; without a WebPageManager instance that is all that happens.
        GUIPager.Back();
        WebPageManager.Instance?.OpenClansWebPage();
    }

    public void ShowStatistics()
    {
        GUIPager.SetActivePage(PageName);
        foreach (var (key, label) in totals)
            label.Text = BattleStatisticsManager.GetOverallBattleStatStringSafely(key);
        SetupButtons();
    }

    public void SetupButtons()
    {
        // If either optional button is missing, the clan button and its caption are left untouched
        // too.
        if (btnAchievements is null || btnRating is null)
            return;
        btnAchievements.IsActive = btnRating.IsActive = true;
        // The minimum level itself is enough: with a minimum of 5, level 5 shows the button.
        btnClans.IsActive = ProfileInfo.Level >= GameData.accountManagementMinLevel;
        RefreshClansCaption();
    }

    protected override void OnCreated()
    {
        Sole<Statistics>.Instance = this;
        this.Listen(EventId.ClanChanged, RefreshClansCaption);
        this.Listen(EventId.GameCenterDisabled, () => gameCenterButtonsWraper?.IsActive = false);
    }

    void RefreshClansCaption()
    {
        foreach (var agent in btnClansAgents)
        {
            // Membership wins over a pending application, and joining is offered only when there
            // is neither. The key has to be set before the agent localizes its label.
            agent.key =
                ProfileInfo.Clan is not null ? "lblClan"
                : ProfileInfo.ClanAppliedTo.Length > 0 ? "lblClanApplied"
                : "lblClanJoin";
            agent.LocalizeLabel();
        }
    }
}
