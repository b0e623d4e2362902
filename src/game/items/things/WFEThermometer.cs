/*
 * Tilts the thermometer and stretches its column on a hover release that leaves it attached, and
 * reverses both when OnDetach is raised. Both ways run through Move as timed tweens. A receiving
 * socket or the Settle callback stops these tweens and sets the final values directly.
 */
namespace Wrenfold.Extensions;

/// <summary>Stuck to somebody, it tilts and its column rises.</summary>
public sealed class WFEThermometer : WFEOnHoverUpAttach
{
    public SoundClip? increaseTempSound, decreaseTempSound;

    /// <summary>The column, which grows to the right.</summary>
    public SceneObject? scaleLiquid;
    public int rotateToZ = 60;

    /// <summary>Seconds that a reading takes.</summary>
    public float duration = 1;
    public float minScaleX = 0.07f, maxScaleX = 1;

    [Stored] int _originalSortingOrder;
    WFAudioController? _audio;

    WFDraggableObject thisDraggable => GetObject<WFDraggableObject>()!;

    protected override void Started()
    {
        base.Started();
        OnAttach += Thermometer_OnAttach;
        OnDetach += Thermometer_OnDetach;
        SaveCare.Of(this).Settle(EndMovement);
    }

    protected override void OnOverHoverUp(object sender, WFHovering hover)
    {
        base.OnOverHoverUp(sender, hover);
        // Read only after the base call, which may have changed it.
        if (attached) rotate();
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        // Taken before the base call, because that can put it upright and start the way back
        // through OnDetach.
        var angle = LocalRotation;
        base.OnPointerDown(sender, position);
        // It was put upright at once, but a child sees it tilt back.
        if (Tweens.IsRunning(Object)) LocalRotation = angle;
    }

    void Thermometer_OnAttach(object sender, WFHovering hover)
    {
        // Kept before the next line overwrites it, so that detaching can restore it.
        _originalSortingOrder = thisDraggable.SortingGroup.SortingOrder;
        thisDraggable.SortingGroup.SortingOrder = int.MaxValue;
    }

    void Thermometer_OnDetach(object sender)
    {
        thisDraggable.SortingGroup.SortingOrder = _originalSortingOrder;
        rotateBack();
    }

    public void rotate() => Move(rotateToZ, maxScaleX, increaseTempSound);

    public void rotateBack() => Move(0, minScaleX, decreaseTempSound);

    void Move(float angle, float reading, SoundClip? sound)
    {
        Tweens.RotateTo(Object, new() { Z = angle, Time = duration, Local = true, Owner = this });
        if (scaleLiquid.Live() is { } column) Tweens.ScaleTo(column, new() { To = new(reading, 1, 1), Time = duration, Ease = Ease.Linear, Owner = this });
        if (sound.Live() == null) return;
        // Stops the earlier sound, so that a quick detach does not play over the rising one.
        _audio.Live()?.Stop();
        _audio = WFSoundManager.Instance?.Play(sound, is3D: true, target: Transform);
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        Tweens.Stop(Object);
        SetColumn(minScaleX);
        // The search runs from the end, so the last matching tag decides the angle; without a
        // match it is 0.
        LocalRotation = Array.FindLast(thisDraggable.socketTags, tag => socket.HasTag(tag.socketTag))?.rotate ?? 0;
    }

    void EndMovement()
    {
        // At rest the angle stays as it is, since a socket may have set one that is neither 0 nor
        // rotateToZ.
        if (!Tweens.IsRunning(Object)) return;
        Tweens.Stop(Object);
        LocalRotation = attached ? rotateToZ : 0;
        SetColumn(attached ? maxScaleX : minScaleX);
    }

    void SetColumn(float reading)
    {
        if (scaleLiquid.Live() is not { } column) return;
        // A tween still running would overwrite the scale set below.
        Tweens.Stop(column);
        column.Transform.LocalScale = new(reading, 1, 1);
    }
}
