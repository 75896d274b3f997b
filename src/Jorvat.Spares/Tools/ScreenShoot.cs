/*
 * Starts the Shoot routine at start-up, on a key or when its timer is due, and writes the picture
 * through ScreenCapture. One instance is kept as the sole one, and it gathers the interface
 * cameras anew at each scene change so that Shoot can hide them. GetFilename and CheckFile work on
 * the same index and fileName as Shoot, so calls to them affect its numbering.
 */
using Jorvat.Game.Tools;

namespace Jorvat.Spares.Tools;

/// <summary>Takes screenshots by key or by timer and switches slow motion. It outlives scenes.</summary>
public sealed class ScreenShoot : Component
{
    const int MostShots = 10000;

    static ScreenShoot? instance;

    public string name = "Screenshot";
    public int scale = 1;
    public Key instantShotKey = Key.F12;
    public Key timerShotKey = Key.F11;
    public Key slowmoKey = Key.P;
    public bool hideGUI;
    public bool screenOnStart;
    public bool useTimer;
    public float timerSeconds = 1;
    public float slowmoRatio = 0.25f;

    readonly ShotTimer timer = new();
    UiCamera[] guiCameras = [];
    int index;
    string fileName = "";

    /// <summary>Moves on to the first number that has no file yet.</summary>
    public void GetFilename()
    {
        // The name may contain a folder, as in "shots/a", which must exist before a file is
        // written there.
        Directory.CreateDirectory(Path.GetDirectoryName(ScreenCapture.PathOf(name))!);
        // The condition itself sets fileName, so it holds the free name when the loop stops: with
        // numbers 0 and 1 on disk, it ends with 2.
        while (index < MostShots && File.Exists(ScreenCapture.PathOf(fileName = $"{name}_{index}.png")))
            index++;
    }

    public void CheckFile()
    {
        if (!File.Exists(ScreenCapture.PathOf(fileName)))
        {
            Log.Error($"error create screenshot {fileName}");
            return;
        }
        Log.Info($"create {fileName} complete!");
        // Only a file that exists uses up its number.
        index++;
    }

    public void HideGUI(bool on)
    {
        // Cameras can be destroyed after the list was gathered, so those are passed over.
        foreach (var camera in guiCameras.Where(camera => camera != null))
            camera.Enabled = !on;
    }

    protected override void OnCreated()
    {
        // An instance that does not become the sole one must not subscribe.
        if (!this.BecomeSole(ref instance))
            return;
        Stage.SceneChanged += FindCameras;
    }

    protected override void OnStarted()
    {
        if (screenOnStart)
            StartRoutine(Shoot());
    }

    protected override void OnFrame()
    {
        // The key toggles between slowmoRatio and 1; any other scale goes to slowmoRatio first.
        if (Keyboard.WentDown(slowmoKey))
            Time.Scale = HelpTools.Approximately(Time.Scale, slowmoRatio) ? 1 : slowmoRatio;
        if (Keyboard.WentUp(instantShotKey))
            StartRoutine(Shoot());
        if (timer.IsDue(timerShotKey, ref useTimer, timerSeconds))
            StartRoutine(Shoot());
    }

    /// <summary>
    /// Without this the event would keep calling a destroyed component.
    /// </summary>
    protected override void OnDestroyed() => Stage.SceneChanged -= FindCameras;

    void FindCameras(string previousScene, string scene) => guiCameras = [.. UiCamera.All];

    IEnumerator Shoot()
    {
        // The index rises before use, so a run that begins at 0 names its first shot with 1.
        fileName = $"{name}_{++index}.png";
        if (hideGUI)
        {
            HideGUI(true);
            // Hidden cameras vanish only from a frame drawn afterwards, so the shot waits for that
            // frame to end.
            yield return Wait.EndOfFrame;
        }
        ScreenCapture.Write(fileName, scale);
        if (hideGUI)
            HideGUI(false);
        Log.Info($"{fileName} taken!");
    }
}
