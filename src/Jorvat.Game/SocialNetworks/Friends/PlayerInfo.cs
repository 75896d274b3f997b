/*
 * Asks the backend about one player and fills a page of labels, an avatar and two friendship
 * buttons from the answer. Show sends the query, and its OnAnswer turns away late or faulty
 * answers before FillData opens the page and writes the values. FillData also replaces the player
 * field, which Friend, Unfriend and ShowClanInfo act on, so the buttons concern whoever was filled
 * in last. Friendship calls go to FriendsManager, and their success comes back through
 * SwitchButtons.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Clans;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Hud;
using Jorvat.Game.Scores;
using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

/// <summary>The card of a player: who he is, what he drives and how he has fought.</summary>
public sealed class PlayerInfo : Component
{
    public const string PageName = "PlayerInfo";
    public const string PLAYER_KEY = "player";
    public const string EXPERIENCE_KEY = "experience";
    public const string VEHICLES_KEY = "tanks";
    public const string FRIENDSHIP_STATUS_KEY = "isFriend";
    public const string BATTLE_STATS_KEY = "battleStats";
    public const string COUNTRY_KEY = "country";
    public const string REGION_KEY = "region";

    public required Label nicknameValueLabel;
    public required Label levelValueLabel;
    public required Label statusValueLabel;
    public required Label countryValueLabel;
    public required Label regionValueLabel;
    public required Label tanksValueLabel;
    public required Label battlesCountValueLabel;
    public required Label maxKillsInARowValueLabel;
    public required Label shootsValueLabel;
    public required Label hitsValueLabel;
    public required Label accuracyValueLabel;
    public required Label fragsValueLabel;
    public required Label mileageValueLabel;
    public required Label deathsValueLabel;
    public required SceneObject clanInfoBtn;
    public required Label clanName;
    public required Sprite clanIco;
    public required Sprite countryFlag;
    public required Avatar avatar;
    public required ActivatedUpDownButton btnFriend;
    public required ActivatedUpDownButton btnUnfriend;

    Player player = new();

    public static PlayerInfo? Instance => Sole<PlayerInfo>.Instance;

    static string NoDataCaption => Localizer.GetText("NoData");

    (Label Label, string Key)[] Counters =>
        [
            (battlesCountValueLabel, "battlesCount"),
            (maxKillsInARowValueLabel, "maxKillsInARow"),
            (shootsValueLabel, "totalShoots"),
            (hitsValueLabel, "totalHits"),
            (accuracyValueLabel, "overralAccuracy"),
            (fragsValueLabel, "totalFrags"),
            (mileageValueLabel, "totalMileage"),
            (deathsValueLabel, "totalDeaths"),
        ];

    public static string BuildVehiclesList(JsonPrefs reader)
    {
        if (reader.ValueObjectList(VEHICLES_KEY) is not [_, ..] ids)
            return NoDataCaption;
        try
        {
            // Ids are compared as text, so it does not matter whether the JSON held a number or a
            // string. A lookup yields nothing for an unknown key, so ids 3 and 99 with only 3 in
            // the pool give one name. A missing pool throws, and the catch turns that into the
            // caption.
            var names = VehiclePool.Instance!.Items.ToLookup(
                vehicle => $"{vehicle.id}",
                vehicle => vehicle.vehicleName
            );
            return string.Join(',', ids.SelectMany(id => names[$"{id}"]));
        }
        catch (Exception failure)
        {
            DT.LogWarning("Vehicle list parsing failed. Exception: {0}{1}", failure.Message, failure.StackTrace);
            return NoDataCaption;
        }
    }

    /// <summary>Opens the card once the backend has answered. Until then it stays the former player's.</summary>
    public void Show(int playerId, string playerName)
    {
        var request = Manager.Instance.CreateQuery("/player/info");
        request.Form.Add("playerId", playerId);
        var askingPage = GUIPager.ActivePageName;
        // Success and failure share one handler, which tells them apart by HaveErrors; the page
        // noted above decides there whether the card may still open.
        Manager.StartAsyncRequest(request, OnAnswer, OnAnswer);

        void OnAnswer(Response response)
        {
            if (IsDestroyed || !GUIPager.MayLeadOnFrom(askingPage))
                return;
            if (response.HaveErrors || !response.Prefs.Contains(PLAYER_KEY))
            {
                MessageBox.Show(MessageBox.Type.Info, Localizer.GetText("PlayerInfoLoadingError"));
                return;
            }
            FillData(response, playerName, playerId);
            // A second Player is read for ScoresController, because the card's own has had its
            // nickname overwritten with playerName.
            ScoresController.Instance?.UpdatePlayer(ReadPlayer(response, playerId));
        }
    }

    public void FillData(Response response, string playerName, int playerId)
    {
        GUIPager.SetActivePage(PageName, showBlackAlphaLayer: true);
        var answer = response.Prefs;
        player = ReadPlayer(response, playerId);
        // The caller's name is both shown and stored, and FriendsManager later uses it in its
        // messages.
        player.NickName = nicknameValueLabel.Text = playerName;
        // -1 marks an answer without experience and leaves the level blank, whereas 0 is a real
        // value.
        levelValueLabel.Text = LevelText(answer.ValueInt(EXPERIENCE_KEY, -1));
        ShowClan(player.Clan);
        statusValueLabel.Text = Localizer.GetText(player.IsOnline ? "OnlineStatus" : "OfflineStatus");
        var country = answer.ValueString(COUNTRY_KEY, NoDataCaption);
        countryValueLabel.Text = Localizer.GetCountryName(country);
        countryFlag.ShowFlag(country);
        regionValueLabel.Text = answer.ValueString(REGION_KEY, NoDataCaption);
        tanksValueLabel.Text = BuildVehiclesList(answer);

        var isFriend = answer.ValueBool(FRIENDSHIP_STATUS_KEY);
        var isSocialFriend = FriendsManager.IsSocialFriend(player);
        // A stranger gets btnFriend activated and a friend btnUnfriend. A friend from the social
        // network gets neither, and one's own card does not offer btnFriend. For a bot both
        // buttons are hidden below.
        btnFriend.Activated = !isFriend && !isSocialFriend && playerId != ProfileInfo.profileId;
        btnUnfriend.Activated = isFriend && !isSocialFriend;
        btnFriend.SceneObject.IsActive = btnUnfriend.SceneObject.IsActive = !player.IsBot;

        avatar.Init(player);
        avatar.DownloadAvatar();
        // Each counter is read by a path such as battleStats/totalHits, and a missing one shows
        // the caption for no data.
        foreach (var (label, key) in Counters)
            label.Text = answer.ValueString($"{BATTLE_STATS_KEY}/{key}", NoDataCaption);
    }

    public void Close() => GUIPager.Back();

    /// <summary>
    /// Success here also covers a request that was merely sent. btnUnfriend then becomes active,
    /// and through it the unanswered request can be taken back. On failure the buttons stay as they
    /// are.
    /// </summary>
    public void Friend() => FriendsManager.AddToFriends(player, SwitchButtons(player.Id, isFriend: true));

    public void Unfriend() => FriendsManager.RemoveFromFriends(player.Id, SwitchButtons(player.Id, isFriend: false));

    public void ShowClanInfo()
    {
        if (player.Clan is { } clan)
            WebPageManager.Instance?.OpenParticularClanWebPage(clan);
    }

    protected override void OnCreated() => Sole<PlayerInfo>.Instance = this;

    /// <summary>
    /// The initializer runs after the constructor, so the id that was asked for overrides any id in
    /// the answer.
    /// </summary>
    static Player ReadPlayer(Response response, int id) =>
        new(new JsonPrefs(response.Prefs.ValueObjectDict(PLAYER_KEY))) { Id = id };

    /// <summary>
    /// Clamping keeps the level between 1 and HighestLevel, so a computed 0 reads as 1.
    /// </summary>
    static string LevelText(int experience) =>
        experience == -1
            ? ""
            : Localizer.GetText(
                "Level",
                Math.Clamp(ProfileInfo.LevelForExperience(experience), 1, ProfileInfo.HighestLevel)
            );

    void ShowClan(Clan? clan)
    {
        clanInfoBtn.IsActive = clan is not null;
        if (clan is not null)
        {
            clanName.Text = $"[{clan.Name}]";
            clanIco.SpriteName = clan.Image;
        }
    }

    /// <summary>By the time of the answer the card may show somebody else.</summary>
    Action SwitchButtons(int playerId, bool isFriend) =>
        () =>
        {
            if (!IsDestroyed && player.Id == playerId)
            {
                btnFriend.Activated = !isFriend;
                btnUnfriend.Activated = isFriend;
            }
        };
}
