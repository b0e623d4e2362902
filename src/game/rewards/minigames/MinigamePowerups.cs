namespace Wrenfold.Core;

/// <summary>
/// A button that helps in a close-up game until it is pressed again, or another one is. Each start uses up one of what the
/// child has won; when none is left, a press buys one with what the game itself gives.
/// </summary>
public abstract class MinigamePowerups : Behaviour
{
    public CurrencyType? powerupCurrency, priceCurrency;
    public int powerupPrice;

    /// <summary>A tool that lies in the slot as long as this is in use.</summary>
    public SceneObject? poweruTemplate;
    public WFSocket? socket;

    /// <summary>Shown while it is in use.</summary>
    public SceneObject? XButton;
    public SceneObject? powerupCounterObject, powerupBuyButton;

    /// <summary>Lies over it as long as the next one can't be paid.</summary>
    public SceneObject? asleep;
    public WorldText? powerupAmount, powerupPriceText;
    public SoundClip? activateSound;
    [Unsaved] public SceneObject? powerupObject;
    OwnedSound? activate;

    protected static MinigameController Game => MinigameController.Instance!;

    bool CanPay => priceCurrency!.Amount >= powerupPrice;

    protected override void Started()
    {
        if (powerupPriceText.Live() is { } price) price.Text = $"{powerupPrice}";
        activate = new(this, activateSound, positional: false);
        BindButton();
        UpdatePowerupCounter();
        ShowWhetherItSleeps();
        priceCurrency!.OnAmountChanged += PriceCurrency_OnAmountChanged;
        AtEnd(() => priceCurrency!.OnAmountChanged -= PriceCurrency_OnAmountChanged);
    }

    void PriceCurrency_OnAmountChanged(CurrencyType currency, int amount) => ShowWhetherItSleeps();

    void ShowWhetherItSleeps()
    {
        if (asleep.Live() is { } cover) cover.Active = !CanPay;
    }

    public void UpdatePowerupCounter()
    {
        var amount = powerupCurrency!.Amount;
        powerupCounterObject!.Active = amount > 0;
        powerupBuyButton!.Active = amount < 1;
        if (amount > 0) powerupAmount!.Text = $"{amount}";
    }

    public virtual void OnPowerupButtonPressed()
    {
        if (Game.activePowerup == this)
        {
            Deactivate();
            return;
        }
        if (powerupCurrency!.Amount < 1)
        {
            if (!CanPay)
            {
                // Like a head that says "not yet".
                Tweens.PunchPlace(powerupBuyButton!, new() { X = 0.1f, Time = 0.6f });
                return;
            }
            priceCurrency!.Amount -= powerupPrice;
            powerupCurrency.Amount++;
        }
        UpdatePowerupStatus();
    }

    public void UpdatePowerupStatus()
    {
        Game.activePowerup.Live()?.Deactivate();
        Activate();
    }

    public virtual void Activate()
    {
        activate?.Play();
        powerupCurrency!.Amount--;
        UpdatePowerupCounter();
        powerupBuyButton!.Active = false;
        WFCameraManager.Instance!.DropAllObjects();
        if (poweruTemplate.Live() != null) Spawn();
        XButton!.Active = true;
        Game.activePowerup = this;
    }

    /// <summary>Nothing is given back.</summary>
    public virtual void Deactivate()
    {
        UpdatePowerupCounter();
        WFCameraManager.Instance!.DropAllObjects();
        powerupObject.Live()?.Remove();
        powerupObject = null;
        XButton!.Active = false;
        Game.activePowerup = null;
    }

    public SceneObject Spawn()
    {
        powerupObject = poweruTemplate!.Copy(socket!.Object);
        powerupObject.First<PowerupDraggablePlacer>()!.targetSocket = socket;
        var tool = powerupObject.First<WFDraggableObject>()!;
        socket.Receive(tool, tool.ContainsSocketTag(socket.socketTag), true, null, disableAnimation: true);
        return powerupObject;
    }

    public virtual void UnbindAllOtherButtons()
    {
        foreach (var other in Game.powerups)
            if (other != this) other.UnbindButton();
    }

    public virtual void BindAllButtons()
    {
        foreach (var other in Game.powerups)
            if (other != this) other.BindButton();
    }

    public virtual void UnbindButton() => Object.First<ButtonElement>()!.ForgetClicks();

    /// <summary>Once, however often it is asked for: two calls a press would undo each other.</summary>
    public virtual void BindButton()
    {
        var button = Object.First<ButtonElement>()!;
        button.Clicked -= OnPowerupButtonPressed;
        button.Clicked += OnPowerupButtonPressed;
    }
}
