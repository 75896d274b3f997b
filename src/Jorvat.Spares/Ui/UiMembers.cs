/*
 * Adds static members to Settings and LabelLocalizationAgent, and instance members to
 * ConditionHelper and VerticalPanel, that work out their results on each call.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Spares.Ui;

/// <summary>What other editions ask of this topic's types, and this one never does.</summary>
public static class UiMembers
{
    extension(Settings)
    {
        /// <summary>The rest position of tilt control.</summary>
        public static Vector3 InitialAcceleration => ProfileInfo.initialAcceleration;

        public static void ClickInputSettings(UiItem item) => Log.Info($"Item{item.SceneObject.Name}");
    }

    extension(ConditionHelper helper)
    {
        // A state outside the list, or one whose description is null or empty, shows as its
        // number: state 3 of three gives "3".
        public string StateString =>
            helper.states.ElementAtOrDefault(helper.State)?.description is { Length: > 0 } description
                ? description
                : $"{helper.State}";
    }

    extension(LabelLocalizationAgent)
    {
        public static void LocalizeTranformChild(SceneObject? parent, string path, string? key = null)
        {
            // A missing parent or child is passed over, and a child that has an agent keeps it, so
            // repeated calls don't stack agents.
            if (parent?.Child(path) is { } child && child.Get<LabelLocalizationAgent>() is null)
                child.Add(new LabelLocalizationAgent { key = key });
        }
    }

    extension(VerticalPanel panel)
    {
        public int GetActiveButtonsCount => panel.buttons.Count(button => button.SceneObject.IsActive);
    }
}
