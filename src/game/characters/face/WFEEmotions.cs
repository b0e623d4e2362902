namespace Wrenfold.Extensions;

/// <summary>
/// The face of a person, and the bubble beside it that shows the same face with each feeling to choose from.
/// Two quick taps on the person open it, and so does a finger that rests on them.
/// </summary>
public sealed partial class WFEEmotions : WFInteractive
{
    /// <summary>One face. What the name of the inner mouth says, "laugh", "sad" or "angry", the eyes and brows follow.</summary>
    [Record]
    public sealed class EmotionData
    {
        public Sprite? exterior, interior;
        public SoundClip? clip;

        /// <summary>What else it has of its own. Its eyes come instead of those that blink.</summary>
        public Sprite? eyes, brows, cheeks, tears;
    }

    const int UsualFace = 2;
    const float defaultEyes1 = 0.4f, defaultEyebrows = 0.45f, defaultNose = 0.2f;

    public static readonly List<WFEEmotions> emotions = [];

    public SpriteDisplay? eyebrowsRenderer, cry, noseRenderer;

    /// <summary>The eyes of a feeling that has its own.</summary>
    public SpriteDisplay? ownEyes, cheeksRenderer;

    /// <summary>The outline of the mouth, and what is inside of it.</summary>
    public SpriteDisplay? exterior, interior;
    public Sprite? angryEyebrow, normalEyebrow, sadEyebrow;

    /// <summary>What makes this face another one than those of the same kind.</summary>
    public float offsetMouths, offsetEyes, offsetTears, offsetEyebrows, offsetNose;
    public List<EmotionData> datas = [];

    /// <summary>The mouth of a sleeper. It is none of the feelings.</summary>
    public EmotionData? asleep;

    /// <summary>The mouth that waits for the next bite, and the one that chews.</summary>
    public EmotionData? hungry, chewing;
    [Unsaved] public int lastEmotion = -1;
    [Unsaved] public WFECharacterController? character;

    protected override void Created()
    {
        // The bubble has an input object of its own, so that the face stays among the parts of its head.
        eventsObject = Object.FirstBelow<WFClickableObject>(inactiveToo: true);
        base.Created();
        emotions.Add(this);
        // A sleeper has the mouth of the sleepy face, too, but not its eyes.
        lastEmotion = datas.FindIndex(data => data.interior == interior.Live()?.Sprite && (data.eyes.Live() == null || ownEyes.Live() is { Object.Active: true }));
        if (FillFromParent(out character))
        {
            character.OnPointerDownEvent += HandleCharacterMouseDown;
            character.OnDoubleClickEvent += HandleBegin;
            character.OnHoldNotMovedEvent += HandleBegin;
            character.OnStateChanged += HandleCharacterStatehanged;
        }
        if (Bubble is { } bubble) bubble.Active = false;
    }

    protected override void Started()
    {
        if (WFCameraManager.Instance is { } cameras)
        {
            cameras.onPointerDown += NoteTouch;
            cameras.onPointerStay += HandleOnPointerStay;
        }
        RoomChange.Hear(this, RoomChanged);
        WatchMouth();
    }

    protected override void Removed()
    {
        base.Removed();
        if (WFCameraManager.Instance is { } cameras)
        {
            cameras.onPointerDown -= NoteTouch;
            cameras.onPointerStay -= HandleOnPointerStay;
        }
        emotions.Remove(this);
    }

    /// <summary>Shows a face; -1 stands for the last one.</summary>
    public void UpdateFace(int index)
    {
        if (index == -1) index = lastEmotion >= 0 && lastEmotion < datas.Count ? lastEmotion : UsualFace;
        var face = datas[index];
        ShowMouth(face);

        var feeling = face.interior.Live()?.Name ?? "";
        var isSad = feeling.Contains("sad");
        character.Live()?.visualData.LaughingEyes(feeling.Contains("laugh"));
        Show(eyebrowsRenderer, face.brows.Live() ?? (isSad ? sadEyebrow : feeling.Contains("angry") ? angryEyebrow : normalEyebrow));
        Show(cheeksRenderer, face.cheeks);
        Show(cry, face.tears);
        if (cry.Live() is { } tears) tears.Enabled = isSad || face.tears.Live() != null;
        ShowOwnEyes(face.eyes.Live());
        lastEmotion = index;
    }

    /// <summary>Whoever is ill looks as usual again, as soon as the mouth is empty.</summary>
    public void Recover()
    {
        if (datas.ElementAtOrDefault(lastEmotion)?.interior.Live()?.Name.Contains("sick") != true) return;
        lastEmotion = UsualFace;
        if (meal == Meal.None) UpdateFace(-1);
    }

    static void Show(SpriteDisplay? part, Sprite? picture)
    {
        if (part.Live() is { } display && picture.Live() != null) display.Sprite = picture;
    }

    void ShowOwnEyes(Sprite? eyes)
    {
        if (ownEyes.Live() is not { } own || character.Live()?.visualData is not { } look) return;
        Show(own, eyes);
        own.Object.Active = eyes != null;
        foreach (var usual in (ReadOnlySpan<SpriteDisplay?>)[look.eyesOpenRenderer, look.eyesCloseRenderer, look.eyesLaughRenderer])
            if (usual.Live() is { } display) display.Object.Active = eyes == null;
    }

    void ShowMouth(EmotionData face)
    {
        interior!.Sprite = face.interior;
        exterior!.Sprite = face.exterior;
    }

    /// <summary>Puts brows, nose and tears where this face has them.</summary>
    public void Personality()
    {
        if (eyebrowsRenderer.Live()?.Transform is { } brows) brows.LocalPosition = PersonalityShifter(brows.LocalPosition, defaultEyebrows, offsetEyebrows);
        if (noseRenderer.Live()?.Transform is { } nose) nose.LocalPosition = PersonalityShifter(nose.LocalPosition, defaultNose, offsetNose);
        if (cry.Live()?.Transform is { } tears && character.Live()?.visualData.eyesOpenRenderer.Live()?.Transform is { } eyes)
            tears.Position = eyes.Position + new Vector3(0, offsetTears, 0);
    }

    public float GetEyesDefaultPosition() => defaultEyes1;

    public Vector3 PersonalityShifter(Vector3 pos, float defalutValue, float offsetValue) => new(0, defalutValue + offsetValue, pos.Z);
}
