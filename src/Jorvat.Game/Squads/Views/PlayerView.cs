/*
 * Shows a squad member's record and keeps a matching Player for the avatar. SetPlayer may be
 * called again on the same row, and rebuilds all of it from the record it is given. While the
 * member is in the room, each hangar tick renews his activity time.
 */
using Jorvat.Game.Data;
using Jorvat.Game.SocialNetworks;

namespace Jorvat.Game.Squads;

/// <summary>One member's row in the squad window.</summary>
public sealed class PlayerView : Component
{
    public required Label nickName;

    /// <summary>Shows the level.</summary>
    public required Label score;
    public required Avatar avatar;
    public required SceneObject readyIcon;
    public required SceneObject notReadyIcon;
    public required SceneObject captainMark;
    public required UiItem uIItem;

    RelayPlayerModel? player;
    Player owner = new();

    public RelayPlayerModel? GetPlayer() => player;

    public void SetPlayer(RelayPlayerModel shown)
    {
        player = shown;
        nickName.Text = shown.NickName;
        // The clamp keeps the cast within int: 3,000,000,000 is read as 2,147,483,647, and -5 as
        // 0.
        var level = ProfileInfo.LevelForExperience((int)Math.Clamp(shown.Experience, 0, int.MaxValue));
        score.Text = $"{Math.Max(1, level)}";
        captainMark.IsActive = shown.Equals(SquadFacade.Captain);
        SetReadiness(shown.IsReady);

        // Without a UID, or with a Social that does not parse, the owner has no platform account.
        // His Id is set either way, because OnTick looks him up by it.
        owner =
            shown.UID is { Length: > 0 } uid && Enum.TryParse(shown.Social, out SocialPlatform platform)
                ? new Player(platform, uid)
                : new Player();
        owner.Id = shown.ID;
        NoteActivity();
        avatar.Init(owner);
        avatar.DownloadAvatar(0, null);
    }

    public void SetReadiness(bool isReady)
    {
        readyIcon.IsActive = isReady;
        notReadyIcon.IsActive = !isReady;
    }

    protected override void OnCreated()
    {
        // The player is read at the click, so SetPlayer must have run by then.
        uIItem.Clicked += () => SquadMenuBehaviour.Instance?.ShowContextMenu(uIItem, player!);
        this.Listen(EventId.HangarTimerTick, OnTick);
    }

    /// <summary>Whoever is in the squad's room is online.</summary>
    void OnTick()
    {
        if (RelaySquadController.IsInRoom(owner.Id))
            NoteActivity();
    }

    void NoteActivity() => owner.LastActivityTimestamp = (long)GameData.CorrectedCurrentTimeStamp;
}
