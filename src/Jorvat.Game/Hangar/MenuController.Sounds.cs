/*
 * Plays the hangar's menu sounds, with one static method per clip so that callers need no
 * reference to the controller. A missing controller and an unset clip both reach Play as null,
 * which stays silent.
 */
using Jorvat.Game.Presentation;

namespace Jorvat.Game.Hangar;

public sealed partial class MenuController
{
    public AudioClip? nextSound;
    public AudioClip? backSound;
    public AudioClip? buyingSound;
    public AudioClip? smallArrowSound;
    public AudioClip? buyingConsumablesSound;
    public AudioClip? checkBoxSound;
    public AudioClip? moduleInstallSound;
    public AudioClip? tankSelectSound;
    public AudioClip? decalSelectSound;

    public static void NextSound() => Play(Instance?.nextSound);

    public static void BackSound() => Play(Instance?.backSound);

    public static void BuyingSound() => Play(Instance?.buyingSound);

    public static void SmallArrowSound() => Play(Instance?.smallArrowSound);

    public static void BuyingConsumablesSound() => Play(Instance?.buyingConsumablesSound);

    public static void CheckBoxSound() => Play(Instance?.checkBoxSound);

    public static void ModuleInstallSound() => Play(Instance?.moduleInstallSound);

    public static void TankSelectionSound() => Play(Instance?.tankSelectSound);

    public static void DecalSelectSound() => Play(Instance?.decalSelectSound);

    /// <summary>
    /// Takes the clip from this controller rather than through Instance; the clicked item makes no
    /// difference to the sound.
    /// </summary>
    public void OnArrowClick(UiItem item) => Play(smallArrowSound);

    /// <summary>
    /// The one place where null is filtered out, so the methods above can pass on whatever
    /// Instance?. yields.
    /// </summary>
    static void Play(AudioClip? clip)
    {
        if (clip is not null)
            AudioDispatcher.PlayClip(clip);
    }
}
