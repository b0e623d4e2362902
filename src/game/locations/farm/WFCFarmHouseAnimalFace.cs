/*
 * Steps through the faces in a ring and pops the picture at each tap, keeping the place in curr,
 * from which Started shows the same face again.
 */
namespace Wrenfold.Custom.FarmHouse;

/// <summary>An animal that makes another face at each tap.</summary>
public sealed class WFCFarmHouseAnimalFace : WFInteractive
{
    const float PopSize = 1.05f, PopTime = 0.15f;

    public List<Sprite> faces = [];

    /// <summary>Which of them shows.</summary>
    public int curr;
    public SpriteDisplay? face;

    readonly WorkLock work;

    public WFCFarmHouseAnimalFace() => work = new(this);

    protected override void Started()
    {
        face!.Transform.LocalScale = Vector3.One;
        face.Sprite = faces[curr];
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        // Of three faces, 2 is followed by 0. The list must not be empty.
        curr = (curr + 1) % faces.Count;
        face!.Sprite = faces[curr];
        // Locks the collider for both halves of the pop, 0.3 seconds.
        work.For(2 * PopTime, Object.First<Collider>());
        Glide.Scale(this, face.Object, new(PopSize), PopTime, Ease.Linear, () => Glide.Scale(this, face.Object, Vector2.One, PopTime, Ease.Linear));
    }
}
