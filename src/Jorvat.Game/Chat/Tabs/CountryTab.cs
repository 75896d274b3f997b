using Jorvat.Game.Ui;

namespace Jorvat.Game.Chat;

/// <summary>The tab of the country's room, with its flag.</summary>
public sealed class CountryTab : Tab
{
    /// <summary>What a server calls its public room, unless its host has chosen a name.</summary>
    const string StockName = "Everyone";

    public required Sprite[] flags;

    Room? roomModel;

    /// <summary>A country without a picture keeps the flag that is there.</summary>
    public string Flag
    {
        set => Array.ForEach(flags, flag => flag.SpriteName = flag.HasSprite(value) ? value : flag.SpriteName);
    }

    protected override string Caption =>
        roomModel?.Name == StockName
            ? Localizer.GetText("lblChatEveryone")
            : Localizer.GetText($"lblStats{room}", roomModel?.Name);

    public static CountryTab Create(ChatRoom room, Template<CountryTab> tabsTemplate, Room roomModel)
    {
        var tab = Create(room, tabsTemplate);
        tab.roomModel = roomModel;
        tab.Flag = roomModel.Code.ToLowerInvariant();
        return tab;
    }
}
