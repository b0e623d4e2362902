namespace Wrenfold.Core;

/// <summary>
/// A thing of a room that stays hidden until it is given. That it was given is noted at once: should the app end before the
/// world is saved, it stands in its place the next time.
/// </summary>
public abstract class HiddenGift : WFBehaviour
{
    /// <summary>Hides it once, when its surroundings have put it in its place.</summary>
    public bool hideGiftOnStart = true;

    /// <summary>Where it belongs in the world; where it stands, unless content says otherwise.</summary>
    public Vector3 startPositon;

    /// <summary>The same below its parent, which may be put away: the page of a counter.</summary>
    [Stored] Vector3 home;

    /// <summary>Its room; the one that it stands in, unless content says otherwise.</summary>
    public WFGeneralGameManager.RoomInformations RoomTag = new();

    /// <summary>What is seen when it arrives.</summary>
    public SceneObject? particleSystemTemplate;

    public event Delegate? onGiftAllocated;

    protected abstract string PrefsKey { get; }

    internal bool WasGiven => Preferences.Text(PrefsKey).Contains(GetPrefsId());

    public string GetPrefsId() => $"_{WFUtilities.GetIdentifier(this)}_";

    protected override void Started()
    {
        if (startPositon.X == 0) (startPositon, home) = (WorldPosition3, Transform.LocalPosition);
        if (RoomTag.RoomName == "" && Object.FirstAbove<WFRoom>() is { } room) RoomTag.RoomName = room.RoomTag.RoomName;
        if (!hideGiftOnStart) return;
        hideGiftOnStart = false;
        WFUtilities.GetIdentifier(this)?.EnsureRegistered();
        Active = false;
    }

    protected void Remember()
    {
        Preferences.Set(PrefsKey, Preferences.Text(PrefsKey) + GetPrefsId());
        Preferences.Save();
    }

    protected void TellAllocated(SceneObject about) => onGiftAllocated?.Invoke(about);

    /// <summary>Puts it where it belongs, or beside whatever a child has left there.</summary>
    protected void TakePlace()
    {
        Transform.Position = startPositon.Flat().At(WorldPositionZ);
        Object.First<WFDraggableObject>()?.LieBesideWhatCame();
        startPositon.X = WorldPositionX;
    }

    /// <summary>The camera shows its place, if that is in a room.</summary>
    protected void ShowItsRoom()
    {
        if (WFGeneralGameManager.Instance?.ReturnReferencedRoom(RoomTag) is { RoomName: not "" } row)
            WFCameraManager.Instance?.GoToRoom(row, row.ShareOf(startPositon.X), 0);
    }

    /// <summary>What was given before the app ended stands in its place, as an ordinary thing.</summary>
    internal void StandInPlace()
    {
        if (home == Vector3.Zero) Transform.Position = startPositon;
        else Transform.LocalPosition = home;
        Active = true;
        RemoveNow();
    }
}
