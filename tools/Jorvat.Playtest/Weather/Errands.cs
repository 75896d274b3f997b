namespace Jorvat.Playtest.Weather;

/// <summary>What the players set out to do. Between errands they roam.</summary>
sealed class Errands
{
    /// <summary>Pages on which the player only looks for a while.</summary>
    static readonly string[] Sights =
    [
        "btnShopWindow",
        "btnArmory",
        "btnPattern",
        "btnDecal",
        "btnVipShop",
        "btnFuel",
        "btnBank",
        "btnSettings",
        "btnChat",
        "btnBaseKit",
        "btnSale",
        "btnSquad",
    ];

    /// <summary>The shops' buttons, and what lies in each.</summary>
    readonly (string Door, string[] Goods)[] Shops =
    [
        ("btnShopWindow", ["btnVehicle_1", "btnVehicle_2", "btnVehicle_3", "btnVehicle_4", "btnVehicle_5"]),
        ("btnArmory", ["btnCannon", "btnReloader", "btnArmor", "btnEngine", "btnTracks"]),
        ("btnPattern", ["btnBodykit_1", "btnBodykit_2", "btnBodykit_3", "btnBodykit_4"]),
        ("btnDecal", ["btnBodykit_1", "btnBodykit_2", "btnBodykit_3", "btnBodykit_4"]),
    ];

    /// <summary>Seconds between a choice and the order.</summary>
    static readonly double[] Pauses = [0.5, 5, 10];

    readonly Random random;
    readonly Func<Traveller, string>[] choices;
    readonly double[] weights;

    /// <summary>No two texts are the same, so whatever comes twice was not meant.</summary>
    int texts;

    public Errands(Accounts accounts, Random random)
    {
        this.random = random;
        (double Weight, Func<Traveller, string> Steps)[] usual =
        [
            (1, player => accounts.LogIn(player, random)),
            (2, player => $"seek home 20 {Hurry(1)} {accounts.LogIn(player, random)}"),
            (4, _ => "seek battle 60"),
            (2, _ => $"seek home 20 press {Any(Sights)} wait {random.Next(5, 40)}"),
            (5, _ => $"seek home 20 {Hurry(Shops.Length)} {Roam(10)}"),
            (2, _ => Rename()),
            (1, _ => Write()),
            (5, _ => Roam(60)),
        ];
        choices = [.. usual.Select(choice => choice.Steps)];
        weights = [.. usual.Select(choice => choice.Weight * random.Liking())];
    }

    public string Next(Traveller player) => player.IsFighting ? Roam(60) : choices[random.Draw(weights)](player);

    /// <summary>Types over what a field holds.</summary>
    public static string Fill(string field, string text) =>
        $"press {field} {string.Concat(Enumerable.Repeat("hold Backspace 0 ", 24))}type {text}";

    string Roam(int longest) => $"roam {random.Next(5, longest)}";

    /// <summary>Takes or orders something in each shop, and mostly hears what came of it in another.</summary>
    string Hurry(int shops)
    {
        random.Shuffle(Shops);
        return string.Join(
            ' ',
            Shops
                .Take(shops)
                .Select(shop =>
                    $"press {shop.Door} wait {random.Next(8)} press {Any(shop.Goods)} wait {Any(Pauses)} press btnInstall press btnBuy press btnRent press btnDeliver wait 0.2 press btnBack"
                )
        );
    }

    /// <summary>If the name does not seem to be taken, he gives up, and comes back later to see whether it is.</summary>
    string Rename()
    {
        var lookAgain = $"wait 1 press btnSettings wait {random.Next(20)} press btnSubmit";
        return $"seek home 20 press btnSettings wait 0.5 {Fill("inputNickName", $"Name{++texts}")} press btnSubmit "
            + $"wait {random.Next(8)} press btnOk wait 0.5 press btnCancel {lookAgain} {lookAgain} {Roam(10)}";
    }

    /// <summary>What does not go out is sent again, as the text is still there.</summary>
    string Write() =>
        $"seek home 20 press btnChat wait 1 press tabCountry wait 1 press ChatInput type {Company.Line}{++texts} "
        + $"press btnSendMessage wait {random.Next(3, 12)} press btnSendMessage wait 10 press btnSendMessage {Roam(10)}";

    T Any<T>(T[] choices) => choices[random.Next(choices.Length)];
}
