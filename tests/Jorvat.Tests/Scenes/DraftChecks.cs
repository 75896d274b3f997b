/*
 * Searches drafts of all scenes and of all template resources for sprites without a picture and
 * labels without an English text. FaultsOfAll gathers the drafts, and the overloads of FaultsOf go
 * from an object to its components and from a component to the templates in its fields, whose
 * drafts are searched in turn. Faults come back as lines that begin with the object's path.
 */
using System.Reflection;
using Jorvat.Game.Ui;
using Language = Jorvat.Game.Ui.Localizer.LocalizationLanguage;

namespace Jorvat.Tests.Scenes;

/// <summary>Looks through object trees that are in no scene, hidden parts and the templates in their fields included.</summary>
static class DraftChecks
{
    const BindingFlags AnyField = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly Dictionary<string, string> English = LanguageFile.Read(Language.English)!;

    public static IEnumerable<string> FaultsOfAll() =>
        Stage
            .SceneNames.ToArray()
            .SelectMany(Stage.Draft)
            .Concat(
                Resources
                    .Paths.ToArray()
                    .Select(Resources.Load<object>)
                    .OfType<Template>()
                    .Select(template => template.Draft())
            )
            .SelectMany(FaultsOf);

    public static IEnumerable<string> FaultsOf(SceneObject draft) =>
        draft.GetAllBelow<Component>(includeInactive: true).SelectMany(FaultsOf);

    /// <summary>
    /// The first two cases match only parts with a fault. A sprite that has a texture, an empty
    /// name or a known picture goes on to the last case like any other part, where the templates in
    /// its fields are drafted and searched.
    /// </summary>
    static IEnumerable<string> FaultsOf(Component part) =>
        part switch
        {
            Sprite { Texture: null, SpriteName: not "" } sprite when !sprite.HasSprite(sprite.SpriteName) =>
            [
                $"{part.SceneObject.Path}: no picture '{sprite.SpriteName}'",
            ],
            LabelLocalizationAgent agent when !English.ContainsKey(agent.Key) =>
            [
                $"{part.SceneObject.Path}: no text '{agent.Key}'",
            ],
            _ => part.GetType()
                .GetFields(AnyField)
                .Select(field => field.GetValue(part))
                .OfType<Template>()
                .SelectMany(template => FaultsOf(template.Draft())),
        };
}
