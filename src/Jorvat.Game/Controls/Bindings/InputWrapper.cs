namespace Jorvat.Game.Controls;

/// <summary>Counts quick repeated presses of an action, for double and triple presses.</summary>
public sealed class InputWrapper : Component
{
    /// <summary>The longest gap, in seconds, that still continues a run of presses.</summary>
    const float MULTIPLE_CLICK_RATE = 0.25f;

    static InputWrapper? instance => Sole<InputWrapper>.Instance;

    readonly Dictionary<string, ButtonInteraction> buttonInteractions = [];

    /// <summary>The action went down in this frame, at least that many times in a run.</summary>
    public static bool GetButtonDown(string buttonName, int times) =>
        Input.GetButtonDown(buttonName) && instance?.GetInteraction(buttonName).MultipleClicksCount >= times;

    /// <summary>Counts one press of the action.</summary>
    public ButtonInteraction GetInteraction(string buttonName)
    {
        if (!buttonInteractions.TryGetValue(buttonName, out var interaction))
            buttonInteractions[buttonName] = interaction = new();
        interaction.RegisterInteraction();
        return interaction;
    }

    protected override void OnCreated() => Sole<InputWrapper>.Instance = this;

    public sealed class ButtonInteraction
    {
        float lastInteractedTime;

        public int MultipleClicksCount { get; private set; }

        public void RegisterInteraction()
        {
            MultipleClicksCount = Time.Now - lastInteractedTime <= MULTIPLE_CLICK_RATE ? MultipleClicksCount + 1 : 1;
            lastInteractedTime = Time.Now;
        }
    }
}
