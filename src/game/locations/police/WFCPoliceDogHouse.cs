namespace Wrenfold.Custom.Police;

/// <summary>Its door is held by a screw. Take that out, and the door opens at a press; shut again, it is locked again.</summary>
public sealed class WFCPoliceDogHouse : WFBehaviour
{
    const float Speed = 4;
    const int Inside = 2;

    /// <summary>They show only on the shut door.</summary>
    public SceneObject? screw, locker;

    /// <summary>Where a finger turns the screw.</summary>
    public WFClickableObject? unlock;
    public BoxCollider? doorBoxCl;
    public SoundClip? lockSound, unlockSound;

    /// <summary>Where the screw sits, and how far to the right it comes.</summary>
    public float screwIn, screwOut = 2.508f;

    /// <summary>The screw is out, and the door is still shut.</summary>
    public bool beforeOpen;

    readonly Hold idle = new();
    OwnedSound? lockAc, unlockAc;
    StateGate? door;

    protected override void Started()
    {
        (lockAc, unlockAc) = (new(this, lockSound), new(this, unlockSound));
        AtEnd(idle.Release);
        if (!Fill<WFEClickObjectAnimation>(out var anim)) return;
        door = new StateGate(this, anim.IsOpen()).WhenOpen(Transform.Children[Inside].Object.First<WFSocket>()).WhenShut(doorBoxCl).Follow(anim);
        door.Then(Turned);
        Sockets.Hear(this, Transform.Children[Inside].Object.First<WFSocket>(), leave: (_, pet) => pet.Sprites?.Active = true);
        Taps.Hear(this, unlock, Unlock_OnPointerDown);
        Taps.Hear(this, Object.First<WFClickableObject>(), DoorOpen);
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
    }

    void Unlock_OnPointerDown()
    {
        if (screw.Live() is not { } loose) return;
        unlockAc!.Play();
        Glide.LocalPlace(this, loose, new(beforeOpen ? screwIn : screwOut, loose.Transform.LocalPosition.Y), speed: Speed, ease: Ease.InSine, then: BeforeOpen);
    }

    /// <summary>Who changes their mind screws it in again.</summary>
    void BeforeOpen()
    {
        beforeOpen = !beforeOpen;
        Show();
    }

    /// <summary>The door moves by the same press.</summary>
    void DoorOpen()
    {
        beforeOpen = false;
        screw.Live()?.Active = false;
        locker.Live()?.Active = false;
    }

    void Turned(bool open)
    {
        if (!open && !beforeOpen && lockAc is { } sound && screw.Live() is { Active: false }) sound.Play();
        Show();
    }

    void Show()
    {
        var open = door?.IsOpen == true;
        screw.Live()?.Active = !open;
        locker.Live()?.Active = !open;
        if (screw.Live()?.Transform is { } place) place.LocalPosition = place.LocalPosition with { X = beforeOpen ? screwOut : screwIn };
        idle.Release();
        foreach (var pet in Transform.Children[Inside].Object.First<WFSocket>()!.DraggablesList) pet.Sprites?.Active = open;
        if (open) idle.Take(unlock!.Object.First<Collider>()!);
        else if (!beforeOpen) idle.Take(Object.First<Collider>()!);
    }
}
