/*
 * Adds short lookups and forwarding calls to quality, sound, screen, frame-rate and trigger types.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Presentation;
using Jorvat.Game.Ui;

namespace Jorvat.Spares.Presentation;

/// <summary>What other editions ask of this topic's types, and this one never does.</summary>
public static class PresentationMembers
{
    extension(QualityManager)
    {
        // For a shellName of "AP" the path ends in /Shells/AP_min at level 1 and in /Shells/AP_max
        // at level 2.
        public static string GetShellResPath(string shellName) =>
            $"{GameManager.CurrentResourcesFolder}/Shells/{shellName}_{QualityManager.QualitySuffix()}";

        public static string QualitySuffix() => QualityManager.CurrentQualityLevel is 0 or 1 ? "min" : "max";
    }

    extension(BattleSoundManager manager)
    {
        // Plays the same sound whichever item was clicked; arrowItem is not read.
        public void OnArrowClick(UiItem arrowItem) => manager.PlaySound(manager.smallArrowSound);
    }

    extension(AudioDispatcher)
    {
        // Fills in the player's sound volume, read at the time of the call.
        public static void PlayClipAtPosition(
            AudioClip? clip,
            AudioDispatcherEntity.Channel channel,
            Vector3 position,
            SceneObject? parent = null
        ) => AudioDispatcher.PlayClipAtPosition(clip, Settings.SoundVolume, channel, position, parent);
    }

    extension(ScreenExtensions)
    {
        // The narrow bands allow for rounding: 1024 by 768 gives 1.333 and FourToThree, 1920 by
        // 1200 gives 1.6 and SixteenToTen. Other shapes, even portrait ones, count as
        // SixteenToNine.
        public static AspectRatio Aspect =>
            Screen.Aspect switch
            {
                > 1.32f and < 1.34f => AspectRatio.FourToThree,
                > 1.59f and < 1.61f => AspectRatio.SixteenToTen,
                _ => AspectRatio.SixteenToNine,
            };
    }

    extension(FpsLimitedEditor)
    {
        // Each read also writes an error entry to the log.
        public static int defaultRefreshRate
        {
            get
            {
                Log.Error($"Refresh rate: {App.HighestFrameRate}");
                return App.HighestFrameRate;
            }
        }
    }

    extension(TriggerSettings settings)
    {
        // The index is not checked here, so i must lie within effects.
        public string GetEffect(int i) => settings.effects[i];

        public bool IsNeedLabels() => settings.isNeedLabels;
    }
}
