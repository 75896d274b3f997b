/*
 * Measures the real time between calls of Tick and logs an error when the gap reaches
 * _freezeMinInterval. Initialize must come before the first Tick because it sets the starting
 * timestamp, and Dispose ends the subscription to focus changes.
 */
namespace Jorvat.Spares.Tools;

/// <summary>Logs frames that froze. Its owner calls <see cref="Tick"/> once a frame.</summary>
public sealed class AnrDetector : IDisposable
{
    public float _freezeMinInterval = 0.5f;

    float _lastTimestamp;
    int _anrIndex;
    DateTime m_previousTickDateTime;

    public void Initialize()
    {
        _anrIndex = 0;
        _lastTimestamp = Time.Real;
        // Removing the handler first keeps a repeated Initialize from subscribing twice; removing
        // an absent one does nothing.
        App.FocusChanged -= OnFocusChanged;
        App.FocusChanged += OnFocusChanged;
        Log.Info($"AnrDetector initialized with interval {_freezeMinInterval}");
    }

    public void Tick()
    {
        var now = Time.Real;
        var elapsed = now - _lastTimestamp;
        if (elapsed >= _freezeMinInterval)
            Log.Error(
                $"AnrDetector freeze {_anrIndex++}: elapsed {elapsed} | previous nonFreeze TickDateTime (hh:mm:ss.fff):{m_previousTickDateTime:hh:mm:ss.fff tt}"
            );
        // Stored after the check, so that the message above shows the time of the tick before the
        // freeze.
        m_previousTickDateTime = Time.LocalNow;
        _lastTimestamp = now;
    }

    public void Dispose()
    {
        App.FocusChanged -= OnFocusChanged;
        Log.Info("AnrDetector disposed");
    }

    void OnFocusChanged(bool focused) => Log.Error($"=============================== _focusChanged:{focused}");
}
