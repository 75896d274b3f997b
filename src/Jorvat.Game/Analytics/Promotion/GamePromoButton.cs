/*
 * Shows another game as a tile and opens its store page on a click. SetPromo supplies the game,
 * which OnClick and OnEnabled read. The picture is chosen in OnEnabled, so the promo has to be set
 * before the tile is enabled for the picture to match.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;

namespace Jorvat.Game.Analytics;

/// <summary>The tile of one other game, which opens that game's store page.</summary>
public sealed class GamePromoButton : Component
{
    public required Sprite spritePromo;
    public required Label lblGameName;
    public required Sprite sprite;
    public ScreenAnchor? controlledAnchor;

    GamePromo? promo;
    bool isInited;

    public required float HorizontalSize { get; init; }
    public required float VerticalSize { get; init; }

    public void SetPromo(GamePromo game)
    {
        promo = game;
        lblGameName.Text = game.name;
    }

    public void SetTexture(string texName) => Init();

    public void OnClick()
    {
        if (promo is null)
            return;
        var store = GameData.moreGamesStoreUrl;
        var package = Uri.EscapeDataString(GameData.androidBundleIds[promo.id]);
        // The id joins a query that the store's address may already have: "store" gives
        // "store?id=...", and "store?a=1" gives "store?a=1&id=...".
        App.OpenUrl($"{store}{(store.Contains('?') ? '&' : '?')}id={package}");
    }

    protected override void OnEnabled()
    {
        if (promo is not null)
            spritePromo.SpriteName = $"{promo.id}Promo";
    }

    void Init()
    {
        if (isInited)
            return;
        isInited = true;
        // A camera that is already assigned is kept, and without an anchor nothing is evaluated.
        controlledAnchor?.Camera ??= HangarController.Instance?.GuiCamera;
        sprite.Enabled = true;
    }
}
