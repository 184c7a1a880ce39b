/*
 * Fills a grid of three columns with buttons, each of which opens one kind of dialog. Build lays
 * out the grid, and its local function Offer makes a button and keeps the action to run on a
 * click. Services are looked up at the click and not while building, so whatever a message needs
 * is registered only when somebody asks for one.
 */
using Mabbo.Analytics;
using Mabbo.UI;
using Quillamar.AgeGate;
using Quillamar.Core;
using Quillamar.UI;

namespace Mabbo.Scratch;

/// <summary>All messages for grown-ups, one button each. They stack; Escape closes the newest.</summary>
public sealed class MessagesExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        var canvas = set.Place<Canvas>().Transform;
        var grid = canvas.Add("messages").Add<GridLayout>();
        grid.Rect.Pin(Side.Middle, 0, 0, 1180, 800);
        // Offer hands this size to each button, so it must be set before the first Offer.
        grid.cell = new(340, Style.SMALL);
        grid.columns = 3;
        grid.spacing = new(50);
        grid.gather = Side.Middle;

        Offer("Question", dialogs => dialogs.ShowUserDialog("Would you like to stop playing?", DialogButtonOptions.YesNo, null));
        Offer("No or yes", dialogs =>
            dialogs.ShowUserDialog("Would you like to download this playset anyway? Your provider may charge you for it.", DialogButtonOptions.NoYes, null));
        Offer("Good news", dialogs => dialogs.ShowSuccessDialog(null));
        Offer("A note", dialogs => dialogs.ShowInfo("Bedtime mode begins at seven.", null));
        Offer("Trouble", dialogs => dialogs.ShowError("This playset could not be opened.", "404", null));
        Offer("Report", dialogs => dialogs.ShowBugReportView(null));
        Offer("Rating", dialogs => dialogs.ShowGoToStoreReviewDialog(null));
        Offer("Loading", dialogs =>
        {
            dialogs.ShowLoadingOverlay("One moment …");
            // Nothing on the grid takes the loading overlay away, so a timer does it after three
            // seconds.
            Tweens.After(3, dialogs.HideLoadingOverlay);
        });
        Offer("Overlay", dialogs => dialogs.ShowAdvertisementOverlay(null));
        Offer("For grown-ups", _ =>
        {
            // The gate needs its service first. It is made once, and later clicks find it
            // registered.
            if (ServiceContainer.GetService<IAgeGateService>() == null) AgeGateHandlerFactory.ConstructService("");
            AgeGateObservable.ShowAgeGate(AnalyticsConstants.LocationNames.HomeScreen, null);
        });

        void Offer(string name, Action<DialogService> show)
        {
            var button = grid.Transform.AnswerButton("answer-yes", grid.cell, Side.Middle, default, name);
            button.Name = name;
            button.OnClick += () =>
            {
                // Registered before DialogService.Instance is read, and only if missing, so that a
                // navigation service which is already there is kept.
                if (ServiceContainer.GetService<INavigationService>() == null) ServiceContainer.AddService<INavigationService>(NavigationService.Instance);
                show(DialogService.Instance);
            };
        }
    }
}
