/*
 * Registers itself as the sole VKAuth when created and turns off the waiting indicator when it
 * starts. EnableButtons shows or hides the buttons listed for the current interface.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Spares.SocialNetworks;

/// <summary>The panel from which older editions logged in to VK. Its buttons no longer lead anywhere.</summary>
public sealed class VKAuth : Component
{
    public Dictionary<Interface, List<SceneObject>> ButtonsSets = [];
    public List<SceneObject> CQButtons = [];
    public List<SceneObject> DXButtons = [];

    public static VKAuth? Instance => Sole<VKAuth>.Instance;

    public static bool Button(string label) => DebugGui.Button(label, maxWidth: 200);

    /// <summary>
    /// An interface with no entry in ButtonsSets is passed over without an error.
    /// </summary>
    public void EnableButtons(bool enable) =>
        ButtonsSets.GetValueOrDefault(GameData.CurInterface)?.ForEach(button => button.IsActive = enable);

    public void LoginVK() { }

    public void NotNow() { }

    protected override void OnCreated() => Sole<VKAuth>.Instance = this;

    protected override void OnStarted() => KorvixSplashScreen.SetActiveWaitingIndicator(false);
}
