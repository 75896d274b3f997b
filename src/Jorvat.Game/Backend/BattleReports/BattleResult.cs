/*
 * Copies the backend's answer about a finished battle into plain fields. load reads the place and
 * award from "result", the counters from "stats" and the quest state from "quest". AddIncome then
 * raises the silver and experience by later payments, so it has to follow load, which overwrites
 * those fields. The accuracy figures are not stored but worked out from the counters on each read.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Economy;

namespace Jorvat.Game.Backend;

/// <summary>What the backend made of a finished battle: place, awards, statistics and the quest.</summary>
public sealed class BattleResult
{
    /// <summary>
    /// Stays at 100 until load has read an answer.
    /// </summary>
    public int place = 100;
    public bool isProperBattleEnd;
    public bool isEnoughPlayers;
    public ProfileInfo.Price award = new(0, ProfileInfo.PriceCurrency.Silver);

    public int gold;
    public int silverBase;
    public int silverVIP;
    public int experienceBase;
    public int experienceVIP;
    public int fuel;
    public int speedBoosters;
    public int reloadBoosters;
    public int attackBoosters;
    public int heals;
    public int mines;
    public int missiles;
    public int shoots;
    public int shootsSaclos;
    public int shootsIrcm;
    public int hits;
    public int hitsSaclos;
    public int takenHits;
    public int takenHitsSaclos;
    public int givenDamage;
    public int givenDamageSaclos;
    public int takenDamage;
    public int takenDamageSaclos;
    public int frags;
    public int deaths;
    public int maxKillsInARow;
    public int assistKills;
    public float mileage;
    public bool isBattleAsVip;
    public bool isDoubleExp;
    public bool isNewbie;

    public bool isAllQuestsCompleted;
    /// <summary>
    /// Null until an answer brings a quest with an id.
    /// </summary>
    public Quest? quest;

    /// <summary>The award for completing all of the day's quests.</summary>
    public ProfileInfo.Price questAll = new(0, ProfileInfo.PriceCurrency.Gold);

    /// <summary>
    /// With 7 hits from 9 shots this gives 77, since 77.7 is cut and not rounded.
    /// </summary>
    public int Accuracy => Percent(hits, shoots);
    public int AccuracySaclos => Percent(hitsSaclos, shootsSaclos);

    public void load(Dictionary<string, object?> data)
    {
        var answer = new JsonPrefs(data);
        place = answer.ValueInt("result/place");
        isProperBattleEnd = answer.ValueBool("result/isProperBattleEnd");
        isEnoughPlayers = answer.ValueBool("result/isEnoughPlayers");
        // An award that cannot be read leaves the present one, at first zero silver, so the field
        // does not become null.
        award = answer.ValuePrice("result/award") ?? award;
        LoadStats(answer.Section("stats"));
        isAllQuestsCompleted = answer.ValueBool("quest/isAllCompleted");
        // The id is what tells a real quest from a bare summary, which the backend sends when all
        // quests are done. Without it the quest held so far is kept, also when load runs again on
        // the same object.
        if (answer.Contains("quest/current/id"))
            quest = Quest.CreateFromDictionary(answer.ValueObjectDict("quest/current"));
        if (answer.Contains("quest/all/value"))
            questAll = answer.ValuePrice("quest/all") ?? questAll;
    }

    /// <summary>Adds what the backend has paid for the battle later.</summary>
    public void AddIncome(JsonPrefs paid)
    {
        // Added, not assigned: with 500 held and 120 paid the total is 620. The same payment
        // passed twice would count twice, and a call must therefore be made once for each payment.
        // Gold and the battle counters are not touched.
        silverBase += paid.ValueInt("silverBase");
        silverVIP += paid.ValueInt("silverVIP");
        experienceBase += paid.ValueInt("experienceBase");
        experienceVIP += paid.ValueInt("experienceVIP");
    }

    /// <summary>
    /// A battle without a shot gives 0 and avoids a division by zero. The 100f makes the division a
    /// floating-point one; the cast then drops the fraction, so 2 of 3 gives 66.
    /// </summary>
    static int Percent(int part, int whole) => whole == 0 ? 0 : (int)(part * 100f / whole);

    void LoadStats(JsonPrefs stats)
    {
        // The names are relative to the "stats" section that load passes in. Every field is
        // assigned and not added to, so a second load starts afresh and drops whatever AddIncome
        // had added.
        gold = stats.ValueInt("gold");
        silverBase = stats.ValueInt("silverBase");
        silverVIP = stats.ValueInt("silverVIP");
        experienceBase = stats.ValueInt("experienceBase");
        experienceVIP = stats.ValueInt("experienceVIP");
        fuel = stats.ValueInt("fuel");
        speedBoosters = stats.ValueInt("speedBoosters");
        reloadBoosters = stats.ValueInt("reloadBoosters");
        attackBoosters = stats.ValueInt("attackBoosters");
        heals = stats.ValueInt("heals");
        mines = stats.ValueInt("mines");
        missiles = stats.ValueInt("missiles");
        shoots = stats.ValueInt("shoots");
        shootsSaclos = stats.ValueInt("shootsSaclos");
        shootsIrcm = stats.ValueInt("shootsIrcm");
        hits = stats.ValueInt("hits");
        hitsSaclos = stats.ValueInt("hitsSaclos");
        takenHits = stats.ValueInt("takenHits");
        takenHitsSaclos = stats.ValueInt("takenHitsSaclos");
        givenDamage = stats.ValueInt("givenDamage");
        givenDamageSaclos = stats.ValueInt("givenDamageSaclos");
        takenDamage = stats.ValueInt("takenDamage");
        takenDamageSaclos = stats.ValueInt("takenDamageSaclos");
        frags = stats.ValueInt("frags");
        deaths = stats.ValueInt("deaths");
        maxKillsInARow = stats.ValueInt("maxKillsInARow");
        assistKills = stats.ValueInt("assistKills");
        // The only counter read as a float, so parts of a unit are kept.
        mileage = stats.ValueFloat("mileage");
        isBattleAsVip = stats.ValueBool("isBattleAsVip");
        isDoubleExp = stats.ValueBool("isDoubleExp");
        isNewbie = stats.ValueBool("isNewbie");
    }
}
