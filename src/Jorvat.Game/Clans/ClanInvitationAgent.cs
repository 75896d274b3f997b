using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Clans;

/// <summary>Invites a player to find a clan. While an application of his waits for an answer, it says that instead.</summary>
public sealed class ClanInvitationAgent : LabelLocalizationAgent
{
    public required string appliedKey;

    public override string GetLocalizedString() =>
        ProfileInfo.ClanAppliedTo.Length == 0
            ? base.GetLocalizedString()
            : Localizer.GetText(appliedKey, ColourCodes.Escape(ProfileInfo.ClanAppliedTo));

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Listen(EventId.ProfileInfoLoadedFromServer, LocalizeLabel);
    }

    protected override void OnEnabled() => LocalizeLabel();
}
