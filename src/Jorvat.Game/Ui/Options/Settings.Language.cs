/*
 * Steps through the languages and applies the one stored in the profile. Both ways end in
 * ShowLanguage, which keeps the localizer, the remembered language and the label in step.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Language = Jorvat.Game.Ui.Localizer.LocalizationLanguage;

namespace Jorvat.Game.Ui;

public sealed partial class Settings
{
    /// <summary>The languages are numbered from 1; 0 is "undefined" and is never offered.</summary>
    static readonly int LanguageCount = Enum.GetValues<Language>().Length - 1;

    public required Label lblLanguage;

    public void NextLanguage() => StepLanguage(1);

    public void PreviousLanguage() => StepLanguage(LanguageCount - 1);

    void StepLanguage(int steps)
    {
        MenuController.SmallArrowSound();
        // Counts from 0 for the remainder, then from 1 again. With 5 languages, next from 5 gives
        // (4 + 1) % 5 + 1 = 1, and previous from 1 gives (0 + 4) % 5 + 1 = 5, where a step of -1
        // would end at 0.
        ShowLanguage((Language)(((int)Localizer.Language - 1 + steps) % LanguageCount + 1));
    }

    void SetLanguage()
    {
        var language = (Language)ProfileInfo.languageIndex;
        if (!Enum.IsDefined(language))
        {
            Log.Error(
                $"Wrong languageIndex <{ProfileInfo.languageIndex}> was received from server! Set Language To English!"
            );
            language = Language.English;
        }
        ShowLanguage(language);
    }

    void ShowLanguage(Language language)
    {
        Localizer.Language = language;
        LanguageMemory.Keep(language);
        lblLanguage.Text = $"{language}";
    }
}
