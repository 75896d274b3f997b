namespace Jorvat.Game.Foundation;

/// <summary>Copies of templates that exist only once, and so need no mark in their name.</summary>
public static class TemplateExtensions
{
    public static SceneObject DraftUnderOwnName(this Template template)
    {
        var draft = template.Draft();
        draft.Name = draft.Name.Replace("(Clone)", "");
        return draft;
    }
}
