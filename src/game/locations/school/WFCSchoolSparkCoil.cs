namespace Wrenfold.Custom;

/// <summary>Crackles as long as a finger holds it, and in the whole room hair stands on end.</summary>
public sealed class WFCSchoolSparkCoil : WFInteractive
{
    const string Sparking = "HighVoltage", Resting = "Default", Headscarf = "headscarf";

    /// <summary>Has the people whose hair it raises.</summary>
    public RObject roomParent = new();

    /// <summary>Standing hair: one for each head, as far as there are enough.</summary>
    public List<SceneObject> hairs = [];
    public SoundClip? loop;

    /// <summary>Where the hair is that nobody wears.</summary>
    public Transform? hairsParent;

    [Unsaved] public bool isOn;
    OwnedSound? crackling;
    int worn;

    protected override void Started()
    {
        crackling = new(this, loop, loop: true);
        SaveCare.Of(this).Settle(Reset);
        RoomChange.Hear(this, _ => Reset());
    }

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        if (isOn) return;
        isOn = true;
        crackling!.Play();
        Object.First<AnimatorComponent>()?.Play(Sparking);
        if (roomParent.Target is not { } room) return;
        foreach (var person in room.AllBelow<WFECharacterController>())
            if (worn < hairs.Count && ShowsHair(person)) Raise(person.visualData);
    }

    protected override void OnPointerUp(object sender, Vector2 position) => Reset();

    public void Reset()
    {
        if (!isOn) return;
        isOn = false;
        crackling!.Stop();
        Object.First<AnimatorComponent>()?.Play(Resting);
        for (var i = 0; i < Math.Min(2, NumOfChilds); i++) Transform.Children[i].Object.Active = false;
        for (; worn > 0; worn--)
        {
            if (hairs[worn - 1].Live() is not { } hair) continue;
            hair.Active = false;
            hair.Transform.Put(hairsParent, Keep.Local);
        }
    }

    /// <summary>A headscarf is drawn in the place of hair, and keeps that down as a hat does.</summary>
    static bool ShowsHair(WFECharacterController person) =>
        person.socketData.hat.Live() is not { NumOfChilds: > 0 }
        && person.visualData.hairSprite.Live()?.Name.Contains(Headscarf) != true
        && person.socketData.mask.Live()?.Object.FirstBelow<WFEMask>() is not { keepHairAndWig: false };

    void Raise(WFECharacterController.CharacterVisualData looks)
    {
        if (looks.hairRenderer.Live() is not { } own || looks.headRenderer.Live() is not { } head || hairs[worn].Live() is not { } hair) return;
        worn++;
        var picture = hair.FirstBelow<SpriteDisplay>(inactiveToo: true)!;
        (picture.Color, picture.SortingLayer, picture.SortingOrder) = (own.Color, own.SortingLayer, own.SortingOrder + 1);
        hair.Transform.Put(head.Transform, Keep.Local);
        hair.Transform.Position = own.Transform.Position;
        hair.Transform.LocalScale = own.Transform.LocalScale;
        hair.Active = true;
    }
}
