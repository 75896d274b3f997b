/*
 * Holds one kit as the backend describes it and picks its texts for the player's language.
 * KitsManager creates it with an id and passes each profile entry to RefreshData, which overwrites
 * the given values, restarts the countdown if a duration came, and announces the update last. The
 * title, phrase and picture getters search LocalizationRecords through FirstOf at the time of the
 * call, so they follow a change of language.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Ui;
using Language = Jorvat.Game.Ui.Localizer.LocalizationLanguage;

namespace Jorvat.Game.Economy;

/// <summary>A kit that the backend describes whole: goods, texts, discount and limits. An id of 0 stands for none.</summary>
public sealed class BaseKitModel : AbstractKit
{
    /// <summary>
    /// Set during construction, before anyone can subscribe, so this first change reaches no
    /// listener.
    /// </summary>
    public BaseKitModel(string itemId)
        : base(itemId) => NeedToShow = true;

    public string Name { get; private set; } = "";

    /// <summary>The product whose price is shown struck out.</summary>
    public string FakeItemId { get; private set; } = "";
    public int UnitId { get; private set; }
    public int CamouflageId { get; private set; }
    public int DecalId { get; private set; }
    public int Gold { get; private set; }
    public int Silver { get; private set; }
    public int Vip { get; private set; }

    /// <summary>The discount, in per cent.</summary>
    public int Profit { get; private set; }
    public bool Infinite { get; private set; }
    /// <summary>
    /// An infinite kit never ends, even when its countdown is unset or has run out.
    /// </summary>
    public override bool IsOver => !Infinite && base.IsOver;
    public int PaymentDuration { get; private set; }

    /// <summary>How many more the player may buy.</summary>
    public int MaxPurchaseCount { get; private set; }
    public ProfileInfo.Price? PriceToDisplay { get; private set; }
    public ProfileInfo.Price? DailyPayment { get; private set; }
    public Dictionary<Language, LocalizationRecords> LocalizationRecords { get; } = [];

    /// <summary>
    /// Tries the player's language, then English, and falls back to the plain Name when neither has
    /// a title.
    /// </summary>
    public string GetCurrentLocalizedTitle => FirstOf(record => record.Title, TextLanguage, Language.English) ?? Name;
    public string GetCurrentLocalizedPhrase => FirstOf(record => record.Body, TextLanguage, Language.English) ?? "";
    /// <summary>
    /// A picture needs no font, so the player's own language is tried even where texts turn to
    /// English, and any other language's picture is taken before giving up.
    /// </summary>
    public string GetCurrentUrlForBackgroundSprite =>
        FirstOf(record => record.Url, [Localizer.Language, Language.English, .. LocalizationRecords.Keys]) ?? "";

    /// <summary>The Asian fonts hold only the characters of the game's own texts.</summary>
    static Language TextLanguage => Localizer.IsAsianFont(Localizer.Language) ? Language.English : Localizer.Language;

    /// <summary>Only the keys that are present change anything.</summary>
    public void RefreshData(Dictionary<string, object?> entry)
    {
        var reader = new JsonPrefs(entry);
        UpdateInfo(entry);
        Name = reader.ValueString("name", Name);
        FakeItemId = reader.ValueString("fakeItemId", FakeItemId);
        UnitId = reader.ValueInt("tankId", UnitId);
        CamouflageId = reader.ValueInt("camouflageId", CamouflageId);
        DecalId = reader.ValueInt("decalId", DecalId);
        Gold = reader.ValueInt("gold", Gold);
        Silver = reader.ValueInt("silver", Silver);
        Vip = reader.ValueInt("vip", Vip);
        Profit = reader.ValueInt("profit", Profit);
        Infinite = reader.ValueBool("infinite", Infinite);
        PaymentDuration = reader.ValueInt("paymentDuration", PaymentDuration);
        MaxPurchaseCount = reader.ValueInt("maxPurchaseCount", MaxPurchaseCount);
        // A price that cannot be read comes back as null and leaves the earlier one in place.
        PriceToDisplay = reader.ValuePrice("priceToDisplay") ?? PriceToDisplay;
        DailyPayment = reader.ValuePrice("dailyPayment") ?? DailyPayment;
        // Each entry with this key restarts the offer from now, even if the duration is the same;
        // without the key the running countdown goes on.
        if (reader.Contains("duration"))
        {
            Duration = reader.ValueLong("duration");
            SetupILimitedKit_Data();
        }
        if (reader.Contains("localizationRecords"))
            SetUp_LocalizationRecords(reader.ValueObjectList("localizationRecords"));
        // Must stay last, so that listeners find the new values, period and texts together.
        AnnounceUpdate();
    }

    /// <summary>Starts the countdown.</summary>
    public void SetupILimitedKit_Data()
    {
        // AvailableFrom and Duration must be set before the sum: a Duration of 3600 started at
        // 1000 ends at 4600.
        AvailableFrom = (long)GameData.CorrectedCurrentTimeStamp;
        AvailableTo = AvailableFrom + Duration;
    }

    /// <summary>The first record of a language holds.</summary>
    public void SetUp_LocalizationRecords(List<object?> records)
    {
        // The new list replaces the old one whole, so a language missing from it loses its texts.
        LocalizationRecords.Clear();
        foreach (var record in records.Select(node => new JsonPrefs(node)))
        {
            // A missing index becomes int.MinValue, which IsDefined is meant to reject, rather
            // than 0, which could pass for a real language.
            var language = (Language)record.ValueInt("languageIndex", int.MinValue);
            if (Enum.IsDefined(language))
                LocalizationRecords.TryAdd(language, new(Text("title"), Text("body"), Text("url")));

            // The word "default" is stored as empty text, which FirstOf passes over in favour of
            // the next language.
            string Text(string key) => record.ValueString(key) is not "default" and var text ? text : "";
        }
    }

    /// <summary>
    /// Two models with the same product id are equal whatever else they hold, and List.Remove in
    /// KitsManager goes by this.
    /// </summary>
    public override bool Equals(object? obj) => obj is BaseKitModel other && other.ItemId == ItemId;

    /// <summary>
    /// The hash follows ItemId, which UpdateInfo can change, so a kit must not get a new id while
    /// it is a key in a hashed collection.
    /// </summary>
    public override int GetHashCode() => ItemId.GetHashCode();

    /// <summary>
    /// Skips languages without a record and empty texts, and gives null when nothing is left, so
    /// that callers choose the fallback.
    /// </summary>
    string? FirstOf(Func<LocalizationRecords, string> part, params Language[] languages) =>
        languages
            .Where(LocalizationRecords.ContainsKey)
            .Select(language => part(LocalizationRecords[language]))
            .FirstOrDefault(text => text.Length > 0);
}
