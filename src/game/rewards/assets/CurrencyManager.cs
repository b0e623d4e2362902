using System.Globalization;
using System.Text;

namespace Wrenfold.Core;

/// <summary>Reads the amount of each currency when it is loaded, and writes it at every change.</summary>
public sealed class CurrencyManager() : AssetStore<CurrencyType>("Currencies", CurrencyType.Database)
{
    static CurrencyManager? _instance;

    public static void AutoInitialize()
    {
        if (_instance.Live() == null) _instance = Home(nameof(CurrencyManager)).Add<CurrencyManager>();
    }

    protected override void Added(CurrencyType currency)
    {
        currency.OnAmountChanged += CurrencyChanged;
        base.Added(currency);
    }

    protected override void Gone(CurrencyType currency) => currency.OnAmountChanged -= CurrencyChanged;

    protected override void Removed()
    {
        base.Removed();
        foreach (var currency in Assets.GetObjects()) Gone(currency);
    }

    /// <summary>What all apps share counts before what this one remembers.</summary>
    protected override void LoadObject(CurrencyType currency)
    {
        var shared = currency.IsShared ? TryToRead(Shared, currency) : null;
        if (shared == true) return;
        var isKnown = TryToRead(Local, currency) == true || currency.Amount != 0;
        // Else the first small amount of another app would stand for that of all.
        if (shared == false && isKnown) SaveCurrency(Shared, currency);
    }

    /// <summary>False when there is no valid amount, and null when the storage does not answer.</summary>
    bool? TryToRead(IFileInterface files, CurrencyType currency)
    {
        try
        {
            if (Read(files, currency.GUID) is not { } content || !int.TryParse(Encoding.UTF8.GetString(content), NumberStyles.Integer, CultureInfo.InvariantCulture, out var amount)) return false;
            currency.Amount = amount;
            return true;
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
            return null;
        }
    }

    void CurrencyChanged(CurrencyType currency, int _)
    {
        if (currency.IsShared) SaveCurrency(Shared, currency);
        SaveCurrency(Local, currency);
    }

    void SaveCurrency(IFileInterface files, CurrencyType currency) =>
        Write(files, currency.GUID, Encoding.UTF8.GetBytes(currency.Amount.ToString(CultureInfo.InvariantCulture)));
}
