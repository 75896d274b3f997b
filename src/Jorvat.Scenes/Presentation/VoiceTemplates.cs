/*
 * Registers a voice manager template for the hangar, the battle and the battle tutorial, which
 * differ only in the events they speak. When a template is built, the keys that pass its filter
 * are turned by Line into clips with their priority, interval and limit of tries. The sounds are
 * found in the announcer bundle by name, so a new variant needs no change here.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Presentation;
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;
using static Jorvat.Game.Signals.VoiceEventKey;

namespace Jorvat.Scenes.Presentation;

/// <summary>The announcer's voice managers: how urgent each line is, and how often it may be heard.</summary>
public static class VoiceTemplates
{
    public const string BundleName = "jorvat/announcer";

    public static void Register()
    {
        Register("Hangar", _ => true);
        Register("Battle", _ => true);
        // A pupil is not interrupted by remarks on each shot.
        Register("BattleTutorial", key => key is not (ShotRequired or MissedShot or ShellHit));
    }

    /// <summary>
    /// The path ends in the kind and the interface's short name, as they stand at registration.
    /// </summary>
    static void Register(string kind, Func<VoiceEventKey, bool> isSpoken) =>
        Resources.RegisterTemplate(
            $"{GameManager.CurrentResourcesFolder}/VoiceManagers/VoiceManager{kind}{GameData.InterfaceShortName}",
            () =>
            {
                VoiceClip[] lines = [.. Enum.GetValues<VoiceEventKey>().Where(isSpoken).Select(Line)];
                return new SceneObject("VoiceManager").Add(
                    new VoiceManager
                    {
                        locales = [new(Localizer.LocalizationLanguage.Russian, lines)],
                        useDelay = true,
                        delayBefore = 1,
                    }
                );
            }
        );

    static VoiceClip Line(VoiceEventKey key)
    {
        // The first matching arm wins. ShotRequired gets priority 0, an interval of 15 and 5
        // tries, and a key that no arm names gets (2, 3, 0). Lessons are recognised by "Lesson" in
        // the key's name, so renaming such a key changes its priority.
        var (priority, interval, tries) = key switch
        {
            ShotRequired or MissedShot => (0, 15, 5),
            GoodShot or ShellHit => (1, 7, 3),
            VehicleShopEnter or ModuleShopEnter or PatternShopEnter or DecalShopEnter or MapSelection => (2, 5, 6),
            EnemyKilled or QuestCompleted => (3, 1, 0),
            MyTankDestroyed or BattleEndTimeouted or Crashing => (4, 1, 0),
            _ when key is GreetingsComander || $"{key}".Contains("Lesson") => (5, 0, 0),
            _ => (2, 3, 0),
        };
        var bundle = Bundle.Open(BundleName);
        // The underscore after the key keeps a longer key that begins with the same word from
        // lending its sounds. A key without matching names gets an empty set of variants.
        return new()
        {
            eventKey = key,
            variantSounds =
            [
                .. bundle
                    .NamesOf<AudioClip>()
                    .Where(name => name.StartsWith($"{key}_", StringComparison.Ordinal))
                    .Select(bundle.Load<AudioClip>),
            ],
            priority = priority,
            intervalLimitSeconds = interval,
            triesLimit = tries,
        };
    }
}
