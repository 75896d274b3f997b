using System.Diagnostics.CodeAnalysis;
using Jorvat.Relay.Wire;

namespace Jorvat.Relay.Hub;

/// <summary>
/// A lobby's rooms, and those who look for one. Whoever comes is sent the whole list at once, and from then on a limited number
/// of changes at a time. Rooms that he has not heard of for longest go first, so that no number of restless ones hides a new one.
/// </summary>
sealed class RoomList(HubWire wire)
{
    /// <summary>Of changes, each time.</summary>
    const int MostBytesForOne = 16 * 1024;
    const int MostBytesForAll = 512 * 1024;

    /// <summary>Beyond this, nobody hears that a room is gone until he tries to enter it, which brings him the whole list.</summary>
    const int MostPending = 4000;

    readonly Dictionary<string, HubRoom> rooms = [];
    readonly HashSet<HubGuest> readers = [];
    readonly HashSet<string> changed = [];
    readonly WireWriter entries = new();

    public bool TryFind(string name, [NotNullWhen(true)] out HubRoom? room) => rooms.TryGetValue(name, out room);

    public void Add(HubRoom room) => rooms[room.Name] = room;

    public void Remove(HubRoom room) => rooms.Remove(room.Name);

    public void AnnounceLater(string room) => changed.Add(room);

    public bool IsReadBy(HubGuest guest) => readers.Contains(guest);

    /// <summary>Sends an empty list, too.</summary>
    public void ShowTo(HubGuest reader)
    {
        readers.Add(reader);
        entries.Clear();
        var listed = rooms.Values.Where(room => room.IsVisible).ToList();
        listed.ForEach(Write);
        reader.Send(Notice(isComplete: true, listed.Count));
    }

    public void HideFrom(HubGuest reader) => readers.Remove(reader);

    public void PublishChanges(double now)
    {
        if (readers.Count == 0)
            changed.Clear();
        if (changed.Count == 0)
            return;
        var mostBytes = Math.Min(MostBytesForOne, MostBytesForAll / readers.Count);
        var count = 0;
        entries.Clear();
        foreach (var name in changed.OrderBy(name => FindListed(name)?.ListedAt ?? double.MaxValue).ToList())
        {
            if (entries.Length > mostBytes)
                break;
            if (FindListed(name) is { } room)
            {
                Write(room);
                room.ListedAt = now;
            }
            else
                entries.Text(name).Bool(false);
            changed.Remove(name);
            count++;
        }
        var notice = Notice(isComplete: false, count);
        foreach (var reader in readers)
            reader.Send(notice);
        if (changed.Count > MostPending)
            changed.RemoveWhere(name => FindListed(name) is null);
    }

    HubRoom? FindListed(string name) => TryFind(name, out var room) && room.IsVisible ? room : null;

    void Write(HubRoom room) => room.WriteListing(entries.Text(room.Name).Bool(true));

    WireWriter Notice(bool isComplete, int count) =>
        wire.Notice(NoticeKind.RoomList).Bool(isComplete).Int(count).Raw(entries.Written);
}
