/*
 * Fills one reusable row with a player's rank, results, name, flag and icons, and lets him be
 * asked for friendship. Fill may be called repeatedly, for the same player or another, and keeps
 * only the request state, and that only while the player stays the same. ShowNames and SetFlag do
 * the parts that depend on layout and settings. AddToFriends sends one request at a time for the
 * player last filled in, and its callbacks release the lock.
 */
using System.Globalization;
using Jorvat.Game.Battle;
using Jorvat.Game.Chat;
using Jorvat.Game.Data;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Hud;

/// <summary>One player's line in the statistics table.</summary>
public sealed class StatTableRow : Component
{
    const float RoomForClan = 10;

    static readonly Color DeadColor = new(0.66f, 0.66f, 0.66f);

    public required Label lblRank;
    public required Label lblPlayerName;
    public required Label lblScore;
    public required Label lblKills;
    public required Label lblDeaths;
    public required Sprite sprPremiumIcon;
    public required Sprite sprFlag;
    public required Sprite sprKiller;
    public required Sprite sprGoldRushLeader;

    /// <summary>Without it, the clan follows the name in its own colour.</summary>
    public Label? lblClanName;

    /// <summary>The name and what follows it, where the clan stands below them.</summary>
    public SceneObject? namesAboveClan;
    public UiItem? btnAddToFriends;

    /// <summary>Shown in every other row.</summary>
    public SceneObject? interlacedBackgrounds;
    public Visual? hideThisBgInTeamMode;
    public float lblPlayerNameMaxWidth = 400;
    public float lblClanNameMaxWidth = 400;
    public Color clanNameColor = new(1, 1, 0.09f);
    public string clanNameFormatString = "{0}{1}";

    PlayerStat? player;
    bool _lockAddFriends;
    bool friendRequested;

    /// <summary>As it was when the row was made: the tutorial counts as finished before its final table shows.</summary>
    readonly bool _isBattleTutorialFinished = !ProfileInfo.IsBattleTutorial;

    public void Fill(PlayerStat stat, int rank)
    {
        // Has to be checked before player is replaced: a request sent to one player must not hide
        // the button for the next.
        friendRequested &= player?.playerId == stat.playerId;
        player = stat;
        var vehicle = Roster.VehicleOf(stat.playerId);
        // A player without a vehicle counts as alive, and once the battle is finished nobody is
        // greyed.
        var alive = vehicle is not { Armor: <= 0 } || BattleController.IsBattleFinished;
        lblPlayerName.Color = alive ? Color.White : DeadColor;
        foreach (
            var (label, number) in (ReadOnlySpan<(Label, int)>)
                [(lblRank, rank), (lblScore, (int)stat.score), (lblKills, stat.kills), (lblDeaths, stat.deaths)]
        )
        {
            label.Text = number.ToString(GameData.cultureInfo);
            label.Color = lblPlayerName.Color;
        }
        ShowNames(Roster.Plain(stat.playerName), Roster.Plain(stat.clanName));
        SetFlag(stat, vehicle?.data);
        sprPremiumIcon.SceneObject.IsActive = stat.vip;
        sprKiller.SceneObject.IsActive = stat.playerId == BattleController.Instance?.LastOffender;
        sprGoldRushLeader.SceneObject.IsActive = stat.playerId == GoldRush.Leader;
        btnAddToFriends?.SceneObject.IsActive = StatTable.State == StatTable.TableState.BattleEnd && CanBefriend(stat);
    }

    public void SetupInterlacedBackgrounds(int index) => interlacedBackgrounds?.IsActive = index % 2 == 0;

    public void AddToFriends()
    {
        // Nothing happens while a request is pending or before the first Fill.
        if (_lockAddFriends || player is null)
            return;
        _lockAddFriends = true;
        if (player.isBot)
            FriendsManager.AddToFriendsFake(player.playerName, OnRequestSent, Unlock);
        else
            FriendsManager.AddToFriends(
                new() { Id = player.profileId, NickName = player.playerName },
                OnRequestSent,
                Unlock,
                showCursor: true
            );
    }

    protected override void OnCreated()
    {
        btnAddToFriends?.Clicked += AddToFriends;
        hideThisBgInTeamMode?.Enabled = !GameData.IsTeamMode;
    }

    /// <summary>
    /// A bot needs only the first two conditions; for a real player the chat and friends checks
    /// must both come out false as well.
    /// </summary>
    bool CanBefriend(PlayerStat stat) =>
        _isBattleTutorialFinished
        && !friendRequested
        && (
            stat.isBot
            || !ChatController.CheckRequest(stat.profileId) && !FriendsManager.CheckIfAlreadyFriends(stat.profileId)
        );

    void ShowNames(string name, string clan)
    {
        // Reset because an earlier fill may have turned it on, and a bare name must not be read as
        // styling.
        lblPlayerName.InlineStyling = false;
        lblPlayerName.Text = name;
        // Clamped before the clan is added, so the limit covers the name alone and cuts no colour
        // code.
        HelpTools.ClampLabelText(lblPlayerName, lblPlayerNameMaxWidth);
        if (lblClanName is not null)
        {
            lblClanName.Text =
                clan.Length == 0 ? "" : string.Format(CultureInfo.InvariantCulture, clanNameFormatString, "", clan);
            HelpTools.ClampLabelText(lblClanName, lblClanNameMaxWidth);
            // Lifts the name by 10 to make room for the clan, and puts it back to 0 for a player
            // without one.
            namesAboveClan?.LocalPosition = namesAboveClan.LocalPosition with { Y = clan.Length > 0 ? RoomForClan : 0 };
        }
        else if (clan.Length > 0)
        {
            lblPlayerName.InlineStyling = true;
            // With styling on, both the name and the clan are escaped, so that only the format's
            // own colour code takes effect.
            lblPlayerName.Text =
                ColourCodes.Escape(lblPlayerName.Text)
                + string.Format(
                    CultureInfo.InvariantCulture,
                    clanNameFormatString,
                    clanNameColor.ToUIColorFormatString(),
                    ColourCodes.Escape(clan)
                );
        }
    }

    void SetFlag(PlayerStat stat, TankData? vehicle)
    {
        // With showNothing the own player still keeps his flag; with showOnlyAvatars nobody does.
        var allowed = (AvatarOption)ProfileInfo.AvatarOption switch
        {
            AvatarOption.showOnlyAvatars => false,
            AvatarOption.showNothing => stat.playerId == BattleController.MyPlayerId,
            _ => true,
        };
        // An empty countryCode hides the flag even when the vehicle has a country to show.
        sprFlag.SceneObject.IsActive =
            allowed && !string.IsNullOrEmpty(stat.countryCode) && vehicle is not { hideMyFlag: true };
        sprFlag.ShowFlag(vehicle?.country ?? stat.countryCode);
    }

    void OnRequestSent()
    {
        Unlock();
        // Keeps the button away at the next Fill, which could otherwise show it again.
        friendRequested = true;
        btnAddToFriends?.SceneObject.IsActive = false;
    }

    void Unlock() => _lockAddFriends = false;
}
