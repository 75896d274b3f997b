/*
 * Shows one notice at a time: it finds the BonusData by name, fills the widgets of BonusNotify and
 * hides them again after ShowingTime. Pick-ups, kills and assists each choose their text, go
 * through the ShowBonus that takes five arguments and then start BonusAnimation. Clear is the step
 * common to showing and hiding, and it ends whatever the notice before has left running.
 * SetBonusVisible also sends an event, by which the quick chat panel gives way. The out-of-map
 * warning has its own label and routine and stays apart from this.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hud;

/// <summary>The pop-up notice of a picked-up bonus, a kill or an assist, and the out-of-map warning.</summary>
public sealed partial class Notifier : Component
{
    /// <summary>One kind of notice, or of icon on the effects strip.</summary>
    public sealed class BonusData
    {
        public string name = "";
        public string locKey = "";
        public string sprite = "";
        public Vector2 spriteScale = new(2);

        /// <summary>Shown with this kind. The first carries the sprite that widens with the notice.</summary>
        public SceneObject[] objectsToActivate = [];
    }

    const float ShowingTime = 2;
    const float RevealTime = 0.6f;

    public required BonusNotify bonusNotify;
    public required Label outOfMapNotify;
    public required BonusData[] bonusesData;

    Routine? outOfMapRoutine;

    public static Notifier? Instance => Sole<Notifier>.Instance;

    /// <summary>
    /// Keeps the number beside the label, so that the counting tween can read it back. Zero gives
    /// an empty text, which is how a kill shows no amount.
    /// </summary>
    public int LabelValue
    {
        get;
        set
        {
            field = value;
            bonusNotify.SetCount(value > 0 ? MiscTools.GetCultureSpecificFormatOfNumber(value) : "");
        }
    }

    public string DescrValue
    {
        get => bonusNotify.topText.Text;
        set => bonusNotify.SetDescription(value);
    }

    public void ShowBonus(BonusType bonusType, int amount)
    {
        if (Find($"{bonusType}") is not { } kind)
        {
            Log.Error($"Cant show Notifier for bonus {bonusType}");
            return;
        }
        ShowBonus(kind.name, kind.sprite, Localizer.GetText(kind.locKey), amount, BattleController.BonusGetSound);
        BonusAnimation(kind, bonusType);
    }

    public void ShowBonus_OnMySideAtk(string victimName) => ShowKill("Kill", victimName, BonusType.Attack);

    public void ShowBonus_OnMySideAssistAtk(string victimName) =>
        ShowKill("KillAssist", victimName, BonusType.KillAssist);

    public void ShowBonus(string bonusName, string sprite, string topText, int amount, AudioClip? audioClip)
    {
        if (Find(bonusName) is not { } kind)
            return;
        HudSounds.PlayAtOwnVehicle(audioClip);
        // Comes after the sound, so the notice is still heard while the table keeps it from being
        // shown.
        if (StatTable.OnScreen)
            return;
        // Must come before the lines below: it switches off the objects of all kinds and kills the
        // tweens of this scene object, the new ones too if they were already there.
        Clear();
        MiscTools.SetObjectsActivity(kind.objectsToActivate, true);
        bonusNotify.SetSprite(sprite);
        bonusNotify.MakeRoom(forTwoLines: amount > 0 || topText.Contains('\n'));
        // The tween below starts from the current value, so without this the count would begin at
        // the last notice's amount.
        LabelValue = 0;
        DescrValue = topText;
        bonusNotify.topText.Revealed = 0;
        Play(Tween.To(() => LabelValue, value => LabelValue = value, amount, RevealTime));
        Play(Tween.Over(RevealTime, share => bonusNotify.topText.Revealed = share));
        SetBonusVisible(true);
        // Clear cancels this call. A notice that comes 1.5 seconds after another therefore gets
        // its full 2 seconds and is not hidden after 0.5.
        CallLater(ShowingTime, Disappear);
    }

    public void ShowOutOfMapNotify()
    {
        // Ends a routine that still runs, or two would fade the same label. It also hides the
        // label, so the label is switched on only after it.
        StopOutOfMapNotify();
        outOfMapNotify.SceneObject.IsActive = true;
        outOfMapRoutine = StartRoutine(MiscTools.FadingRoutine(outOfMapNotify, interval: 2, minValue: 0));
    }

    public void StopOutOfMapNotify()
    {
        outOfMapNotify.SceneObject.IsActive = false;
        outOfMapRoutine?.Stop();
    }

    protected override void OnCreated()
    {
        Sole<Notifier>.Instance = this;
        Disappear();
        this.OnWindow(GiveWay, EventId.OnStatTableChangeVisibility, EventId.OnBattleSettingsChangeVisibility);
    }

    /// <summary>
    /// If two kinds share a name, the later one in the list is taken.
    /// </summary>
    BonusData? Find(string name) => bonusesData.LastOrDefault(kind => kind.name == name);

    void ShowKill(string kindName, string victimName, BonusType animation)
    {
        if (Find(kindName) is not { } kind)
            return;
        ShowBonus(kind.name, kind.sprite, Localizer.GetText(kind.locKey, Roster.Plain(victimName)), 0, null);
        BonusAnimation(kind, animation);
    }

    void GiveWay(bool windowShown)
    {
        if (windowShown)
            Disappear();
    }

    void Disappear()
    {
        Clear();
        SetBonusVisible(false);
    }

    void Clear()
    {
        CancelCall(Disappear);
        Tween.KillAll(SceneObject);
        MiscTools.SetObjectsActivity(bonusesData.SelectMany(kind => kind.objectsToActivate), false);
    }

    void SetBonusVisible(bool visible)
    {
        bonusNotify.instance.IsActive = visible;
        Dispatcher.Send(EventId.OnNotifierChangeVisibility, visible);
    }
}
