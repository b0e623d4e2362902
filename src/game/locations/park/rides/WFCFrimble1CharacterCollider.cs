namespace Wrenfold.Custom;

/// <summary>Whoever lands on this surface makes a face, and a sound.</summary>
public sealed class WFCFrimble1CharacterCollider : WFBehaviour
{
    /// <summary>In the order of the faces that everybody has.</summary>
    public enum Emotion { angry, laugh, normal, sad, smile, surprise }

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
        if ((int)emotion >= face.datas.Count) return;
        face.UpdateFace((int)emotion);
        WFSoundManager.Instance?.Play(face.datas[(int)emotion].clip);
    }
}
