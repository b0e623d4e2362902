namespace Wrenfold.Core;

/// <summary>The bear in the tub. Its tools call it, and it brings hearts when it is clean, when it is dry and when it is brushed.</summary>
public sealed class BearController : Behaviour
{
    const int MuchFoam = 10, MostFoam = 150, Wet = 100, CareReward = 4;
    const float WaterOfSpeed = 250;

    public SpriteDisplay? dirtySprite;

    /// <summary>How much dirt goes with each frame under the shower.</summary>
    public float cleaningSpeed = 0.01f;
    public float dryingSpeed = 0.01f;

    /// <summary>Drops on the fur. How many there may be is how wet it is.</summary>
    public WFEInstantiateParticleSystem? particleSystem;

    /// <summary>Tufts that stand up one after the other while it dries.</summary>
    public List<SceneObject> allFurPieces = [];
    public Transform? foamsTransform;
    public SoundClip? bubbleSound;
    [Unsaved] public List<SceneObject> activeFurPieces = [], foamPieces = [];
    [Unsaved] public bool isClean, isDry, isBrushed, isFoam;
    [Unsaved] public FoamController? prevFoam;
    OwnedSound? bubbles;

    ParticleEffect Drops => particleSystem!.particleSys!;

    protected override void Started() => bubbles = new(this, bubbleSound, loop: true, positional: false);

    public void MakeBearDirty()
    {
        foreach (var tuft in activeFurPieces) tuft.Active = false;
        activeFurPieces.Clear();
        SetDirt(1);
        Drops.Most = 0;
        isClean = false;
    }

    void SetDirt(float alpha) => dirtySprite!.Color = dirtySprite.Color with { A = alpha };

    public void SoapBear(SceneObject foam, Vector3 position)
    {
        bubbles?.Set(true);
        // However long it is soaped, it can be rinsed in a moment.
        if (foamPieces.Count == MostFoam) DropFoam(0);
        foamPieces.Add(foam.Copy(position, parent: foamsTransform!.Object));
        if (foamPieces.Count > MuchFoam) isFoam = true;
    }

    /// <summary>A frame under the shower.</summary>
    public void CleanBear()
    {
        if (isDry && Drops.Most > Wet) isDry = false;
        if (foamPieces.Count > 0) DropFoam(Chance.Int(0, Math.Max(1, foamPieces.Count - 1)));
        else
        {
            bubbles?.Stop();
            if (isFoam && prevFoam!.rewardAmount > 0) MinigameController.Instance!.AddReward(prevFoam.rewardAmount);
            isFoam = false;
        }
        if (isClean) return;
        Drops.Most += (int)(cleaningSpeed * WaterOfSpeed);
        SetDirt(dirtySprite!.Color.A - cleaningSpeed);
        if (dirtySprite.Color.A > 0 || foamPieces.Count > 0) return;
        isClean = true;
        MinigameController.Instance!.AddReward();
    }

    void DropFoam(int index)
    {
        prevFoam = foamPieces[index].First<FoamController>()!;
        foamPieces.RemoveAt(index);
        prevFoam.DropFoam();
    }

    public void DryBear()
    {
        if (isClean && Chance.Int(1, 10) == 9 && activeFurPieces.Count < allFurPieces.Count)
        {
            var tuft = allFurPieces[activeFurPieces.Count];
            tuft.Active = true;
            activeFurPieces.Add(tuft);
        }
        Drops.Most -= (int)(dryingSpeed * WaterOfSpeed);
        if (Drops.Most > 0 || isDry) return;
        isDry = true;
        MinigameController.Instance!.AddReward(CareReward);
        isBrushed = false;
    }

    public void BrushBear(SceneObject currentFurPiece)
    {
        currentFurPiece.Active = false;
        activeFurPieces.Remove(currentFurPiece);
        if (activeFurPieces.Count > 0 || isBrushed) return;
        isBrushed = true;
        MinigameController.Instance!.AddReward(CareReward);
    }
}
