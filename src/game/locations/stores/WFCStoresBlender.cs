namespace Wrenfold.Custom;

/// <summary>Makes juice of the fruit on top, in its colour. Each further press pours a cup, until the jug is empty and takes new fruit.</summary>
public sealed class WFCStoresBlender : WFBehaviour
{
    [Record]
    public sealed class FruitsAndColors
    {
        /// <summary>A part of the fruit's name.</summary>
        public string fruitName = "";
        public Color fruitColor;
    }

    const int CupSize = 2;

    public List<FruitsAndColors> fruits = [];
    public WFSocket? blenderSocket, cupSocket;

    /// <summary>The juice in the jug. Its height shows how much there is.</summary>
    public SceneObject? liquidLevel;
    public WFEInstantiateParticleSystem? partInst;

    /// <summary>The first lasts as long as the blending.</summary>
    public SoundClip? onSound, pourSound;
    public Color liquidColor = Color.White;

    /// <summary>What shows only while it works, such as a lid.</summary>
    public SceneObject? working;

    [Stored] int _currentLevel;
    readonly int refills = 10;
    StateGate? fruitGate;
    WorkRun? blending;
    CupFiller? pouring;

    public event Action? OnPourJuice;

    /// <summary>How much juice is left; a cup takes two.</summary>
    public int CurrentLevel
    {
        get => _currentLevel;
        private set
        {
            _currentLevel = value;
            if (liquidLevel.Live() is { } juice) juice.Transform.LocalScale = new(1, value / (float)refills, 1);
            fruitGate?.Set(value < CupSize);
        }
    }

    protected override void Started()
    {
        var (blend, pour) = (new OwnedSound(this, onSound), new OwnedSound(this, pourSound));
        blending = new(this, onSound.Live()?.Seconds ?? 0, on =>
        {
            blend.Set(on);
            if (working.Live() is { } lid) lid.Active = on;
        }, static () => { });
        pouring = new(this, cupSocket, partInst, pour.Set);
        if (working.Live() is { } cover) cover.Active = false;
        fruitGate = new StateGate(this, isOpen: true).WhenOpen(blenderSocket);
        CurrentLevel = _currentLevel;
        ShowColor();
        Taps.Hear(this, Object.First<WFClickableObject>(), Press);
    }

    void Press()
    {
        if (blending!.IsRunning || pouring!.IsPouring) return;
        if (CurrentLevel < 1 && blenderSocket.Live()?.FirstChild.Live() is { } fruit)
        {
            Blend(fruit);
            return;
        }
        if (CurrentLevel < CupSize || pouring.Cup is not { IsFilled: false }) return;
        pouring.PourOnly(liquidColor);
        CurrentLevel -= CupSize;
        OnPourJuice?.Invoke();
    }

    void Blend(WFDraggableObject fruit)
    {
        blending!.Start();
        if (fruit.Name.Contains("apple") && fruit.Sprites?.MainSprite.Live()?.Sprite is { } look) liquidColor = look.ColorInTheMiddle with { A = 1 };
        else if (fruits.Find(one => fruit.Name.Contains(one.fruitName)) is { } known) liquidColor = known.fruitColor;
        ShowColor();
        blenderSocket!.DiscardAll();
        fruit.DestroyMe();
        CurrentLevel = refills;
    }

    void ShowColor()
    {
        if (liquidLevel.Live()?.First<SpriteDisplay>() is { } juice) juice.Color = liquidColor;
    }
}
