using Jorvat.Game.Ui;

namespace Jorvat.Scenes.Ui;

public static partial class Kit
{
    /// <summary>Makes a button report its clicks, by its object's name, to the menus' controller.</summary>
    public static UiItem Reported(this UiItem item)
    {
        item.ItemClicked += GUIController.ButtonClick;
        return item;
    }

    /// <summary>Lets code switch a button off, which greys it out.</summary>
    public static ActivatedUpDownButton Activatable(this UiItem item) =>
        item.SceneObject.Add(new ActivatedUpDownButton { Item = item });

    /// <summary>What gives a translated label its key and its parameter.</summary>
    public static LabelLocalizationAgent Agent(this Label label) => label.SceneObject.Require<LabelLocalizationAgent>();

    public static ProgressBar Progress(string name, float width, Color color, float height = 18, int segments = 1)
    {
        var gauge = Bar(name, width, color, height, segments);
        var bar = gauge.SceneObject.Add(
            new ProgressBar
            {
                bg = gauge.Back,
                fillerSliced = gauge.Filler,
                fullSize = gauge.Filler.Width,
            }
        );
        gauge.DestroyNow();
        return bar;
    }

    /// <summary>A badge that hides while its count is zero and pulses while it is not.</summary>
    public static AnimatedNumericIndicator Counter(string name)
    {
        var badge = Badge(name, out var count).SceneObject;
        return badge.Add(new AnimatedNumericIndicator { lblValue = count, tweenBase = badge.Add<TweenScale>() });
    }

    /// <summary>A table of states that differ in the colour of one sprite.</summary>
    public static ConditionHelper Tints(this Sprite sprite, params Color[] colors)
    {
        var element = sprite.SceneObject.Add<SpriteElement>();
        return sprite.SceneObject.Add(
            new ConditionHelper
            {
                states = [.. colors.Select(color => new ElementStateArray([new(element, new(color))]))],
            }
        );
    }
}
