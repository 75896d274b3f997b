namespace Jorvat.Game.Squads;

/// <summary>A member of a squad. Two records with one id are the same player.</summary>
public class SquadPlayerModel(int playerID, string nickName)
{
    /// <summary>The profile id. It may change only while the record is in no squad.</summary>
    public int ID = playerID;

    string m_nickName = nickName;
    bool m_isReady;

    public event PropertyChanged<string>? NickNameChangedEvent;
    public event PropertyChanged<bool>? ReadinessChangedEvent;

    public string NickName
    {
        get => m_nickName;
        set => Change(ref m_nickName, value, NickNameChangedEvent);
    }

    public bool IsReady
    {
        get => m_isReady;
        set => Change(ref m_isReady, value, ReadinessChangedEvent);
    }

    public override bool Equals(object? obj) => obj is SquadPlayerModel other && other.ID == ID;

    public override int GetHashCode() => ID;

    protected static void Change<V>(ref V stored, V value, PropertyChanged<V>? changed)
    {
        if (EqualityComparer<V>.Default.Equals(stored, value))
            return;
        stored = value;
        changed?.Invoke(value);
    }
}
