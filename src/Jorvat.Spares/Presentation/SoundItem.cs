/*
 * Follows its item's clicks while enabled and plays a clip, with options to skip the first click
 * and to play once per activation. Disabling unsubscribes and resets both options' state.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Presentation;

namespace Jorvat.Spares.Presentation;

/// <summary>Plays a sound when the item on its object is clicked.</summary>
public sealed class SoundItem : Component
{
    public UiItem? uiItem;
    public AudioClip? clickButtonSound;
    public bool playOncePerActivation;

    /// <summary>Off: in the hangar the menu's own click is played.</summary>
    public bool useCustomSound;
    public bool skipFirstEvent;

    AudioClip? currentSound;
    bool isFirstEvent = true;
    bool isPlayed;

    protected override void OnEnabled()
    {
        uiItem ??= SceneObject.Get<UiItem>();
        // With useCustomSound set but no clip there is nothing to play, so clicks are not
        // followed.
        if (!useCustomSound || clickButtonSound is not null)
            uiItem?.Clicked += OnClick;
    }

    protected override void OnDisabled()
    {
        uiItem?.Clicked -= OnClick;
        isFirstEvent = true;
        isPlayed = false;
    }

    void OnClick()
    {
        if (skipFirstEvent && isFirstEvent)
        {
            isFirstEvent = false;
            return;
        }
        // Chosen once and kept, even across disabling; only a null choice is looked up again.
        currentSound ??=
            useCustomSound || !GameData.IsHangarScene ? clickButtonSound : MenuController.Instance?.nextSound;
        if (!isPlayed)
            AudioDispatcher.PlayClip(currentSound);
        isPlayed |= playOncePerActivation;
    }
}
