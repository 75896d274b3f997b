using Jorvat.Game.Clans;
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Chat;

/// <summary>The tab of the clan's room, with the clan's name and the number of applications.</summary>
public sealed class ClanTab : Tab
{
    public required NumericIndicator indicator;
    public required ClanSprite clanSprite;

    protected override string Caption =>
        ProfileInfo.Clan is { Name: not "" and var name }
            ? $"{Localizer.GetText("lblClan")}: {name}"
            : Localizer.GetText("lblClan");

    public override void UpdateLabels()
    {
        base.UpdateLabels();
        clanSprite.SetClanSprite();
    }
}
