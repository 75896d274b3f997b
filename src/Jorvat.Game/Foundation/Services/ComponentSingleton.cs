namespace Jorvat.Game.Foundation;

/// <summary>Base of a component that exists once and is found, or made, when it is first asked for.</summary>
public abstract class ComponentSingleton<T> : Component
    where T : ComponentSingleton<T>, new()
{
    static T? m_Instance;

    public static T instance
    {
        get
        {
            if (m_Instance == null)
                Adopt(Stage.Find<T>() ?? CreateTemporary());
            return m_Instance!;
        }
    }

    /// <summary>Runs once, on the component that becomes the instance.</summary>
    public virtual void Init() { }

    protected override void OnCreated() => Adopt((T)this);

    protected override void OnQuitting() => m_Instance = null;

    static void Adopt(T candidate)
    {
        if (m_Instance != null)
            return;
        m_Instance = candidate;
        candidate.Init();
    }

    static T CreateTemporary()
    {
        Log.Info($"No instance of {typeof(T).Name}, a temporary one is created.");
        return SceneObject.Create($"Temp Instance of {typeof(T).Name}").Add(new T());
    }
}
