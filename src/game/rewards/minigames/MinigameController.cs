/*
 * Base of the close-up games. Started makes the controller known as Instance, through which
 * screens and powerups reach it, and starts the background sound. Leaving goes in steps, and a
 * step whose screen isn't set is skipped: CloseGame shows closeScreen or calls StopGame, which
 * shows rewardScreen or has MinigameStarter end the game. Rewards are booked at once, and the
 * flying pictures are only for show.
 */
namespace Wrenfold.Core;

/// <summary>Stands in the scene of a close-up game: its screens, and the hearts that it gives.</summary>
public abstract class MinigameController : Behaviour
{
    const int MostFlying = 5;

    public static MinigameController? Instance { get; private set; }

    public SceneObject? closeScreen, rewardScreen, winScreen, looseScreen;

    /// <summary>What lies ready beside the game; away while a screen shows.</summary>
    public SceneObject? PowerupBar;
    public List<MinigamePowerups> powerups = [];

    /// <summary>The one in use.</summary>
    [Unsaved] public MinigamePowerups? activePowerup;
    public SoundClip? rewardSound, backgroundSound;
    public int rewardAmount = 1;
    public CurrencyType? heartsCurrency;
    public SceneObject? rewardAnimationTemplate;
    public Transform? diamondSpawnTransform;

    /// <summary>All that this round has given.</summary>
    [Unsaved] public int rewardsColected;
    OwnedSound? reward, background;

    protected override void Started()
    {
        rewardsColected = 0;
        reward = new(this, rewardSound, positional: false);
        background = new(this, backgroundSound, loop: true);
        background.Play();
        Instance = this;
    }

    /// <summary>It is in view.</summary>
    public virtual void StartGame() { }

    /// <summary>
    /// What shows is a copy, placed here as a child of the controller, so the template can serve
    /// again. HideScreen removes what it is given and therefore needs the copy, not the template.
    /// </summary>
    public virtual void ShowScreen(SceneObject template)
    {
        if (PowerupBar.Live() is { } bar) bar.Active = false;
        template.Copy(Transform.Position, parent: Object);
    }

    public void HideScreen(SceneObject screen)
    {
        if (PowerupBar.Live() is { } bar) bar.Active = true;
        screen.Remove();
    }

    public virtual void StopGame()
    {
        if (rewardScreen.Live() is { } screen) ShowScreen(screen);
        else MinigameStarter.Instance.Live()?.StopMinigame();
    }

    public virtual void CloseGame()
    {
        if (closeScreen.Live() is { } screen) ShowScreen(screen);
        else StopGame();
    }

    public void WinGame() => ShowScreen(winScreen!);

    public void LooseGame() => ShowScreen(looseScreen!);

    public void RestartGame() => MinigameStarter.Instance.Live()?.RestartMinigame();

    public void AddReward() => AddReward(rewardAmount, heartsCurrency!);

    public void AddReward(int amount) => AddReward(amount, heartsCurrency!);

    /// <summary>
    /// The two shorter forms end up here, so an override that raises the amount works for them too,
    /// and rewardsColected counts the raised amount.
    /// </summary>
    public virtual void AddReward(int amount, CurrencyType currency)
    {
        reward?.Play();
        currency.Amount += amount;
        rewardsColected += amount;
        Run(RewardAnimation(amount));
    }

    public Steps RewardAnimation(int amount)
    {
        // One picture for each heart, up to MostFlying: an amount of 3 sends 3, an amount of 20
        // sends 5, and 0 sends none.
        for (var i = 0; i < Math.Min(amount, MostFlying); i++)
        {
            if (rewardAnimationTemplate.Live() is { } template && diamondSpawnTransform.Live() is { } place) template.Copy(place.Position);
            yield return 0.2f;
        }
    }
}
