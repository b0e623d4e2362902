namespace Wrenfold.Custom;

/// <summary>Whoever lands on this surface makes a face, and a sound.</summary>
public sealed class WFCFrimble1CharacterCollider : WFBehaviour
{
    public enum Emotion { angry, laugh, normal, sad, smile, surprise }

    /// <summary>Which of the faces that everybody has shows each of them.</summary>
    static readonly int[] faces = [4, 0, 2, 3, 5, 1];

    public Emotion emotion = Emotion.surprise;
    [Unsaved] public WFPlacementCollider? placement;

    protected override void Started()
    {
        if (!Fill(out placement)) return;
        placement.OnCollision += Land;
        AtEnd(() => placement.OnCollision -= Land);
    }

    void Land(object sender, Contact collision)
    {
        if (collision.Other.Object.First<WFECharacterController>()?.Object.FirstBelow<WFEEmotions>(inactiveToo: true) is not { } face) return;
        var index = faces[(int)emotion];
        if (index >= face.datas.Count) return;
        face.UpdateFace(index);
        WFSoundManager.Instance?.Play(face.datas[index].clip);
    }
}
