/*
 * Carries a purchase or a warehouse building through its last step. Open lets the request start
 * the current island's Builder and shows name and price. The accept button checks the plot first,
 * then asks for cranes and payment as the kind of request demands, and their answers come back
 * through callbacks that lead to Finish. Finish sets the building down and raises _buildConfirmed,
 * by which Close tells a finished build from one to be given up. Initialize has to run before,
 * since it fetches the managers these steps use.
 */
namespace Lanting;

/// <summary>The bar with which a carried building is set down and paid, turned, or given up.</summary>
public sealed class BuildConfirmPopup : Popup
{
    public static readonly Template Template = Ui.View("BuildConfirmPopup", Place.Fill(), box => new BuildConfirmPopup(box));

    readonly Button _mirrorButton;
    readonly LocalizedText _name;
    readonly PricePlate _price;
    BuildingsManager _buildingsManager = null!;
    BuildingWarehouseManager _warehouse = null!;
    CraneManager _craneManager = null!;
    GameState _gameState = null!;
    /// <summary>
    /// Raised by Finish alone, lowered by Open and TryCancelBuild. While it is up, Close doesn't
    /// cancel the build and the accept button only closes.
    /// </summary>
    bool _buildConfirmed;

    BuildConfirmPopup(SceneObject box) : base(box, Place.Bottom(460, 128, 14))
    {
        Ui.Image(View, "Panel", Place.Fill(0, 22, 0, 0), "ui/notice");
        SceneObject board = Ui.Image(View, "NameBoard", Place.Top(280, 46, -8), "ui/ribbon jade").Owner;
        _name = GameText.Create(board, "Name", Place.Fill(40, 2, 40, 12), 20, Color.White);
        _name.TextField.Fit = TextFit.Shrink;
        Ui.IconButton(View, "Cancel", Place.Left(76, 76, 34, -8), "menu/cancel", OnCancelClicked);
        _mirrorButton = Ui.IconButton(View, "Flip", Place.Center(76, 76, 0, -8), "menu/flip", OnFlipClicked);
        Ui.IconButton(View, "Finish", Place.Right(76, 76, 34, -8), "menu/accept", OnFinishClicked);
        // The purse is hidden meanwhile, so the price stays in sight.
        _price = new PricePlate(View, Place.Right(122, 34, -116, -8));
    }

    public override string AnalyticsScreenName => "build_confirm";

    /// <summary>
    /// Throws when there is no current island. TryCancelBuild looks for the island itself, so
    /// closing works without one.
    /// </summary>
    static Builder Builder => IsometricIsland.Current!.Builder;

    public override void Initialize(Model model)
    {
        base.Initialize(model);
        Game game = model.Game!;
        (_buildingsManager, _warehouse, _craneManager, _gameState) = (game.BuildingsManager, game.BuildingWarehouseManager, game.CraneManager, game.GameState);
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        BuildConfirmPopupRequest build = GetRequest<BuildConfirmPopupRequest>();
        _buildConfirmed = false;
        _mirrorButton.Interactable = build.BuildingProperties.CanMirror;
        _name.LocalizedString = build.BuildingProperties.LocalizedName;
        if (build.Cost.IsValid) _price.Show(build.Cost);
        else _price.Hide();
        build.Begin(Builder);
        Const.showGrid = true;
    }

    public override void Close(bool instant)
    {
        TryCancelBuild();
        Const.showGrid = false;
        base.Close(instant);
    }

    public void OnFinishClicked()
    {
        // With nothing in the hand, or after Finish, a click must not pay or place again, so it
        // only closes.
        if (!Builder.IsBuilding || _buildConfirmed)
        {
            OnCloseClicked();
            return;
        }
        // Comes before cranes and payment, so a plot that doesn't fit costs nothing: the preview
        // refuses and the bar stays open.
        if (!Builder.CanBuild())
        {
            Builder.PreviewTile?.Refuse();
            return;
        }
        // The order counts: both warehouse cases stand before the Instant one, so a building from
        // the warehouse never reaches Buy, whatever its FinishType. An instant purchase skips the
        // question for cranes. In the default case, cranes that cost 50 to hire lead to Buy(50,
        // false), and idle ones to Buy(0, false).
        switch (Request)
        {
            case BuildConfirmMovePopupRequest: Finish(); break;
            case BuildConfirmWarehousePopupRequest { IsNewBuilding: false }: Finish(); break;
            case BuildConfirmWarehousePopupRequest: AskForCranes(HireForWarehouse); break;
            case BuildConfirmPopupRequest { FinishType: BuildFinishType.Instant }: Buy(0, true); break;
            default: AskForCranes(hireCost => Buy(hireCost.Value, false), () => Buy(0, false)); break;
        }
    }

    public void OnCancelClicked() => OnCloseClicked();

    public void OnFlipClicked()
    {
        if (Builder.PreviewTile is { } preview) Builder.UpdateMirrored(!preview.Mirrored);
    }

    /// <param name="hire">The player agreed to pay for further cranes.</param>
    /// <param name="free">Enough cranes stand idle.</param>
    void AskForCranes(Action<Currency> hire, Action? free = null) => _craneManager.CheckCraneAvailable(hireCost =>
    {
        // An invalid cost means that nothing has to be hired. The warehouse case passes no free
        // action, so it then goes straight to Finish without a payment.
        if (hireCost.IsValid) hire(hireCost);
        else if (free != null) free();
        else Finish();
    }, OnCloseClicked, GetRequest<BuildConfirmPopupRequest>().BuildingProperties.ConstructionCranes);

    /// <summary>
    /// The hire of cranes goes into the same purchase as the price, while HireForWarehouse spends
    /// it by itself because there is nothing else to pay.
    /// </summary>
    void Buy(decimal extraGoldCost, bool instant)
    {
        BuildConfirmPopupRequest build = GetRequest<BuildConfirmPopupRequest>();
        _buildingsManager.BuyBuilding(build.BuildingProperties, build.Cost, extraGoldCost, instant, success =>
        {
            // Without the money the bar stays, and the building in the hand with it.
            if (success) Finish();
        });
    }

    /// <summary>Without a crane the building goes back to where it is safe.</summary>
    void HireForWarehouse(Currency hireCost) => _gameState.SpendCurrencies(hireCost, CurrenciesSpentReason.CraneHire, (success, spent) =>
    {
        if (success) Finish();
        else OnCloseClicked();
    });

    void Finish()
    {
        if (Request is not BuildConfirmPopupRequest build || !Builder.IsBuilding) return;
        // Has to be set before the popup closes, or TryCancelBuild would cancel whatever the
        // Builder still carries, even when FinishBuild has returned null.
        _buildConfirmed = true;
        if (build is BuildConfirmBuyPopupRequest) AudioManager.Play(Clip.PlaceBuilding);
        KVOBuilding? placed = Builder.FinishBuild(building =>
        {
            // Comes before the request's own OnBuildConfirmed, which so meets a building already
            // sped up. The number kept for the current land rises by one, say from 2 to 3.
            if (build.FinishType == BuildFinishType.Instant)
            {
                building.SpeedupConstruction();
                GameInfo.SetJiaSuJianZaoNum((int)Const.curLandId, Const.JudgeJiaSuNum((int)Const.curLandId) + 1);
            }
            build.OnBuildConfirmed?.Invoke(building);
        });
        // Something has taken the plot since it was paid for. What came from the warehouse is still in there.
        if (placed == null && build is BuildConfirmBuyPopupRequest bought)
            _warehouse.SaveBuilding(build.BuildingProperties, 0, bought.IsCashBuilding, true, WarehouseSource.Unknown);
        OnCloseClicked();
    }

    void TryCancelBuild()
    {
        if (!_buildConfirmed && IsometricIsland.Current is { } island && island.Builder.IsBuilding) island.Builder.CancelBuild();
        _buildConfirmed = false;
    }
}
