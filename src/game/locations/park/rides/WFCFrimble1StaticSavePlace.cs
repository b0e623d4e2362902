/*
 * Moves one transform between two parents: to saveParent before a save, and to staticParent when
 * SaveCare resumes or refreshes. Both ways go through Move, each with its own place and its own
 * switch for using that place.
 */
namespace Wrenfold.Custom;

/// <summary>Something that stands in one place while one plays, and in another while it is saved.</summary>
public sealed class WFCFrimble1StaticSavePlace : WFBehaviour
{
    /// <summary>What moves, if it is not this object itself.</summary>
    public RComponent target = new();
    public RComponent staticParent = new();
    public Vector3 staticLocalPosition;
    public bool setStaticPosition;
    public RComponent saveParent = new();
    public Vector3 saveLocalPosition;
    public bool setSavePosition;

    public Transform Target => ((Component?)target)?.Transform ?? Transform;

    protected override void Started()
    {
        SaveCare.Of(this).Settle(OnBeforeSave).Resume(OnAfterLoad).Refresh(_ => OnAfterLoad());
    }

    void OnBeforeSave() => Move(saveParent, saveLocalPosition, setSavePosition);

    void OnAfterLoad() => Move(staticParent, staticLocalPosition, setStaticPosition);

    void Move(RComponent parent, Vector3 place, bool setsPlace)
    {
        var moved = Target;
        moved.Put(((Component?)parent)?.Transform);
        // Without the switch only the parent is changed here, and the place, angles and scale are
        // not set.
        if (!setsPlace) return;
        (moved.LocalPosition, moved.LocalAngles, moved.LocalScale) = (place, Vector3.Zero, Vector3.One);
        ResetChildrenRotation(moved);
    }

    static void ResetChildrenRotation(Transform transform)
    {
        // Reaches direct children only; what hangs deeper keeps its own local angles.
        foreach (var child in transform.Children) child.LocalAngles = Vector3.Zero;
    }
}
