/*
 * Fills a page with a grid of tiles for other games, provided that the server's store address can
 * be parsed. OnCreated picks the promos that suit the running edition and the platform, then waits
 * for the hangar. BuildTiles does the rest: it shows or hides the open button, places a tile for
 * each promo row by row and gives each a movement that starts a little after the one before.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Analytics;

/// <summary>The page with the maker's other games. It exists for the player only while the server names a store.</summary>
public sealed class MoreGamesController : Component
{
    public const string PageName = "MoreGames";

    /// <summary>Seconds from one tile's start to the next one's.</summary>
    const float Stagger = 0.1f;

    /// <summary>
    /// Kept in the dictionary form that GamePromo.fromDictionary reads. A row with hasMacVersion
    /// false gets an empty macId, and PromosFor leaves it out on a Mac.
    /// </summary>
    static readonly Dictionary<string, Dictionary<string, object?>[]> promos = new()
    {
        ["promos"] =
        [
            Row(Game.Castovel),
            Row(Game.Nestrel),
            Row(Game.Ostravel, hasMacVersion: false),
            Row(Game.Pellinor),
            Row(Game.Quistro, hasMacVersion: false),
            Row(Game.Drimmel),
            Row(Game.Eskarin),
            Row(Game.Halvic),
            Row(Game.Istrel, hasMacVersion: false),
            Row(Game.Brandor),
            Row(Game.Kelvaro),
            Row(Game.Morvane, hasMacVersion: false),
        ],
    };

    public Template? gamePromoTemplate;
    public SceneObject? container;
    public SceneObject? openButton;
    public float horizontalSpaceBetweenItems = 10;
    public float verticalSpaceBetweenItems = 10;
    /// <summary>
    /// Number of columns. BuildTiles divides by it, so it must be at least 1.
    /// </summary>
    public int rowSize = 5;
    public bool activateWhenEnabled = true;
    public Vector3 deltaStartpos = new(-2000, 0, 0);
    public float delayBefore = 0.5f;

    public static MoreGamesController? instance => Sole<MoreGamesController>.Instance;
    public List<GamePromo> gamesPromos { get; private set; } = [];
    public List<GamePromoButton> buttons { get; } = [];

    /// <summary>An edition does not promote itself, nor a game that the machine cannot run.</summary>
    public static List<GamePromo> PromosFor(Game running, bool isMac) =>
        [
            .. promos["promos"]
                .Select(GamePromo.fromDictionary)
                .Where(promo => promo.id != GameData.ClearGameFlags(running) && !(isMac && promo.macId == "")),
        ];

    public static void OnMoreGamesClick() => GUIPager.SetActivePage(PageName);

    protected override void OnCreated()
    {
        Sole<MoreGamesController>.Instance = this;
        // Returning here also skips the subscription, so the promo list stays empty and no tiles
        // are built.
        if (gamePromoTemplate is not { } template || container is null)
        {
            Log.Error("MoreGamesController: missing required fields!");
            return;
        }
        gamesPromos = PromosFor(GameData.CurrentGame, OperatingSystem.IsMacOS());
        this.Listen(EventId.AfterHangarInit, () => BuildTiles(template));
    }

    /// <summary>The games are invented, so their ids and pages lie under the name that is reserved for examples.</summary>
    static Dictionary<string, object?> Row(Game game, bool hasMacVersion = true)
    {
        var slug = $"{game}".ToLowerInvariant();
        return new()
        {
            ["id"] = $"{game}",
            ["displayName"] = $"{game}",
            ["iosId"] = $"example.korvix.{slug}",
            ["iosScheme"] = slug,
            ["macId"] = hasMacVersion ? $"example.korvix.{slug}.mac" : "",
            ["webUrls"] = ((string[])["Facebook", "Vkontakte", "Odnoklassniki", "Mail"]).ToDictionary(
                network => network,
                object? (network) => $"https://korvix.example/{slug}/{network}"
            ),
        };
    }

    void BuildTiles(Template template)
    {
        var hasStore = WebCall.TryParseAddress(GameData.moreGamesStoreUrl, out _);
        // The button is optional, unlike the template and the container, and follows the store
        // address alone.
        openButton?.IsActive = hasStore;
        if (!hasStore)
            return;
        // The hangar's start-up hides it again.
        KorvixSplashScreen.SetActiveWaitingIndicator(true, null, Vector3.Zero);
        foreach (var (index, promo) in gamesPromos.Index())
        {
            // Name, place, promo and movement are all set on the draft, so the tile is complete
            // when Spawn puts it into the container.
            var draft = template.Draft();
            var tile = draft.Require<GamePromoButton>();
            // With five to a row, index 7 gives row 1 and column 2: two tile widths plus two gaps
            // to the right, and one tile height plus one gap down, hence the minus sign below.
            var (row, column) = Math.DivRem(index, rowSize);
            draft.Name = $"btnPromo{promo.id}";
            draft.LocalPosition = new(
                (tile.HorizontalSize + horizontalSpaceBetweenItems) * column,
                -(tile.VerticalSize + verticalSpaceBetweenItems) * row,
                0
            );
            tile.SetPromo(promo);
            // With the default delay, tile 0 starts after 0.5 seconds and tile 3 after 0.8.
            draft.Add(
                new SmoothTransformPosition
                {
                    deltaStartpos = deltaStartpos,
                    activateWhenEnabled = activateWhenEnabled,
                    delayBefore = Stagger * index + delayBefore,
                }
            );
            draft.Spawn(container);
            buttons.Add(tile);
        }
    }
}
