/*
 * Creates invite rows from a template, stacks them downwards and tells the scroll area how long
 * they are. Adding a row does not place it, so Reposition has to follow the last Add.
 */
namespace Jorvat.Game.SocialNetworks;

/// <summary>The scrolled rows of the friends who can be invited.</summary>
public sealed class FriendToInviteList : Component
{
    public required Template<FriendToInvite> FriendTemplate;
    public required ScrollArea ScrollableArea;
    public float gap = 8;

    readonly List<FriendToInvite> list = [];

    public void Clear()
    {
        list.ForEach(row => row.SceneObject.Destroy());
        list.Clear();
    }

    public void Add(VKUser friend) => CreateItem().Init(friend);

    public FriendToInvite CreateItem()
    {
        list.Add(FriendTemplate.Instantiate(SceneObject));
        return list[^1];
    }

    public void Reposition()
    {
        // The first row's height stands for all rows. With a height of 60 and a gap of 8 the pitch
        // is 68: three rows lie at 0, -68 and -136, and the content length is 204. An empty list
        // gives 0.
        var pitch = list is [var first, ..] ? first.ItemHeight + gap : 0;
        foreach (var (index, row) in list.Index())
            row.SceneObject.LocalPosition = new(0, -pitch * index, 0);
        ScrollableArea.ContentLength = pitch * list.Count;
    }
}
