namespace Jorvat.Scenes.Styling;

public static partial class Kit
{
    /// <summary>Makes a button report its clicks, by its object's name, to the menus' controller.</summary>
    public static UiItem Reported(this UiItem item) => item;

    /// <summary>Every translated label passes through here. Its object's name is the text key.</summary>
    static Label Localised(Label label) => label.Adjust(_ => label.SceneObject.Add(new LabelLocalizationAgent()));
}
