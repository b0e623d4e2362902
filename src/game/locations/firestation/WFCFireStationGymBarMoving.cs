namespace Wrenfold.Custom.FireStation;

/// <summary>A bar between two posts. A finger pulls it from notch to notch.</summary>
public sealed class WFCFireStationGymBarMoving : WFInteractive
{
    const float Pull = 0.6f;
    const int InFront = 25;

    /// <summary>From top to bottom.</summary>
    public List<Transform> barPositions = [];
    public SpriteDisplay? leftLock, rightLock;
    public SoundClip? sound;

    float tapMousePositionY;
    bool isTap;

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        (tapMousePositionY, isTap) = (position.Y, true);
        foreach (var one in (SpriteDisplay?[])[leftLock, rightLock])
            if (one.Live() is { } shown) shown.SortingOrder = InFront;
    }

    protected override void OnPointerDrag(object sender, Vector2 position)
    {
        var way = tapMousePositionY - position.Y;
        isTap &= MathF.Abs(way) < WFDraggableObject.Roll;
        if (MathF.Abs(way) > Pull && GoTo(Notch + MathF.Sign(way))) tapMousePositionY = position.Y;
    }

    /// <summary>A small child taps first: down, and from the last notch up again.</summary>
    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (isTap && !GoTo(Notch + 1)) GoTo(0);
    }

    int Notch => barPositions.FindIndex(notch => notch == Transform.Parent);

    bool GoTo(int notch)
    {
        if (notch < 0 || notch >= barPositions.Count || Notch < 0) return false;
        WFSoundManager.Instance?.Play(sound);
        Transform.Put(barPositions[notch]);
        Transform.LocalPosition = default;
        return true;
    }
}
