/*
 * Counts frames and, every refreshInterval, turns the count into a rate for up to three labels.
 * The overlay stays hidden until InitFpsCalculations is called, which finds the main label and
 * starts the timers. Calc then draws the present rate, the average of a sliding window and, once
 * StartCountMin has run, the lowest rate. TurnCamera stands apart: it toggles the UI camera, which
 * is remembered in a field that all instances share.
 */
namespace Jorvat.Spares.Presentation;

/// <summary>A developer's overlay with the present, the average and the lowest frame rate.</summary>
public sealed class FPSCalculator : Component
{
    const float CameraPeriod = 10;

    public required SceneObject wrapper;
    public Label? mainTextMesh;
    public Label? averageTextMesh;
    public Label? minTextMesh;
    public float refreshInterval = 1;
    public int roundDigits = 2;
    /// <summary>
    /// A number of samples, not of seconds: with a refreshInterval of 2, 20 samples span about 40
    /// seconds.
    /// </summary>
    public int averageCountnterval = 20;
    public int minCountingCooldown = 10;
    public float normalFPSThreshold = 30;
    public float lowFPSThreshold = 25;

    static UiCamera? turnedCamera;

    readonly Queue<double> forAverageFps = [];
    int frameCount;
    float lastCalcTime;
    bool shouldDrawMin;
    double minFrameRate = double.MaxValue;

    public static void TurnCamera()
    {
        // A camera that is off is no longer the current one, so it is remembered.
        turnedCamera = UiCamera.Current ?? turnedCamera;
        turnedCamera?.Enabled = !turnedCamera.Enabled;
    }

    /// <summary>
    /// Starts a repeating toggle, so the camera goes off and comes back by turns, once per
    /// CameraPeriod.
    /// </summary>
    public void TurnCameraOff(UiItem item) => CallRepeating(0, CameraPeriod, TurnCamera);

    public void InitFpsCalculations()
    {
        mainTextMesh ??= SceneObject.Get<Label>();
        wrapper.IsActive = mainTextMesh != null;
        if (mainTextMesh == null)
        {
            Log.Error("There is no text mesh to show the frame rate.", this);
            return;
        }
        if (minTextMesh != null)
        {
            minTextMesh.SceneObject.IsActive = false;
            // No rate enters the minimum before this delay ends, so slow frames at the start do
            // not count.
            CallLater(minCountingCooldown, StartCountMin);
        }
        CallRepeating(0, refreshInterval, Calc);
    }

    /// <summary>
    /// Without a label the whole assignment is skipped, so shouldDrawMin stays false too.
    /// </summary>
    public void StartCountMin() => minTextMesh?.SceneObject.IsActive = shouldDrawMin = true;

    public void Calc()
    {
        // Keeps the division below from dividing by zero when no time has passed.
        if (Time.Now <= lastCalcTime)
            return;
        // 45 frames in 1.5 seconds give a rate of 30.
        var rate = Math.Round(frameCount / (double)(Time.Now - lastCalcTime), roundDigits);
        lastCalcTime = Time.Now;
        frameCount = 0;
        DrawValue(mainTextMesh, "FPS", rate);

        forAverageFps.Enqueue(rate);
        if (forAverageFps.Count > averageCountnterval)
            forAverageFps.Dequeue();
        DrawValue(averageTextMesh, "AVR", Math.Round(forAverageFps.Average(), roundDigits));
        if (shouldDrawMin)
            DrawValue(minTextMesh, "MIN", minFrameRate = Math.Min(minFrameRate, rate));
    }

    public void DrawValue(Label? textMesh, string header, double value)
    {
        textMesh?.Text = FormattableString.Invariant($"{header}: {value}");
        // At the default thresholds 24.9 is red, 25 is yellow and 30 is green.
        textMesh?.Color =
            value < lowFPSThreshold ? Color.Red
            : value < normalFPSThreshold ? new Color(1, 1, 0)
            : Color.Green;
    }

    protected override void OnCreated()
    {
        wrapper.IsActive = false;
        lastCalcTime = Time.Now;
    }

    protected override void OnFrame() => frameCount++;
}
