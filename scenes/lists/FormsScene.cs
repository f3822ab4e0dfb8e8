/*
 * Puts sample inputs, labels, bars, tabs, skins and effects on a SampleStage, one page at a time,
 * and sets them to fixed values. Build makes the stage and registers the validators, so it has to
 * run before the steps. Apart from the skins step, the steps work in pairs: one turns to a page,
 * and the next finds widgets on that same page and changes them, so the second fails without the
 * first. The skins step hands an empty page to SkinsPage. Close resets the static state that
 * outlives the scene.
 */
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Inputs, validators, tabs, labels, bars, skins and effects.</summary>
public sealed class FormsScene : VisualScene
{
    private readonly SkinsPage _skins = new();
    private SampleStage _stage = null!;

    public override string About => "text and number inputs with their validators, tabs, labels, bars, the common skins, and effects";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("fields", ShowFields),
        new("filled in", FillIn),
        new("names", () => ShowChecks("SampleNames")),
        new("names filled in", FillInNames),
        new("skins", () =>
        {
            // Turn destroys the previous page and, given null, puts an empty one in its place, so
            // Page must be read after it.
            _stage.Turn(null);
            _skins.Show(_stage.Page);
        }),
        new("effects", ShowEffects),
        new("effects at work", StartEffects, 1.2f),
    ];

    public override void Build()
    {
        _stage = new SampleStage();
        Speech.Use("English");
        // This validator goes to a different component class than the sixteen below, which is why
        // Close resets both classes.
        ValidationBastideInputComponent.RegisterValidator(new PlayerNameInputValidator());
        IInputValidator[] validators =
        [
            new EmailAddressInputValidator(), new VeskPasswordValidator(), new ConfirmPasswordValidator(), new CityNameInputValidator(),
            new FavouriteNameInputValidator(), new AllianceAliasInputValidator(), new AllianceNameInputValidator(),
            new AllianceRankNameInputValidator(), new MailContactNameInputValidator(), new MailSendTitleInputValidator(),
            new MailSendContentInputValidator(), new VeskFirstLastNameValidator(), new VeskCommunityNameValidator(),
            new VeskBirthdayInputValidator(), new VeskCountryValidator(), new StringYESInputValidator(),
        ];
        foreach (var validator in validators) ValidationInputComponent.RegisterValidator(validator);
    }

    public override void Close()
    {
        _skins.Dispose();
        ValidationBastideInputComponent.ResetStatic();
        ValidationInputComponent.ResetStatic();
        Indicator.ResetStatic();
        Language.ResetStatic();
        SampleStage.Close();
    }

    private void ShowChecks(string page)
    {
        _stage.Turn(page);
        // Turn has just loaded new components, so their checks are reset here before anything is
        // typed; ShowFields passes through here too.
        foreach (var field in _stage.Page.GetComponentsInChildren<ValidationComponent>()) field.Reset();
    }

    private void FillInNames()
    {
        // Texts are matched to fields by position, so their order must follow the InputFields on
        // the page. There are thirteen: a fourteenth field would throw, while fewer fields leave
        // the last texts unused.
        string[] texts =
        [
            "9 Gates", "The old well", "WW", "Wall Watch", "Captain!", "Maren", "Wood", "Send wood, please.", "Isa", "isa.of.ashgate", "1990-12-3x",
            "Ashgate", "no",
        ];
        foreach (var (at, field) in _stage.Page.GetComponentsInChildren<InputField>().Index()) field.value = texts[at];
    }

    private void ShowFields()
    {
        ShowChecks("SampleFields");

        var slider = _stage.Find<IntSliderInputComponent>("slider");
        slider.SetMaxNum(300);
        slider.SetVaule(0, true, true, false, 0);
        var amount = _stage.Find<InputComponent>("amount");
        // The range 1 to 20 is set before the first value; FillIn later passes 99, which lies
        // above it.
        amount.SetMinNum(1);
        amount.SetMaxNum(20);
        amount.SetVaule(1, true, false, false);

        _stage.Find<ProgressComponent>("bar").SetVaule(0.4f, "40 / 100");
        _stage.Find<IconProgressComponent>("iconBar").SetVaule("wood", 0.75f, "750");
        _stage.Find<ProgressWithSBLabelComponent>("clockBar").SetVaule(0.2f, "01:02:03");
        _stage.Find<PropertyProgressLabel>("filled").SetContent("iron", "0 / 50");
        _stage.Find<PropertyLabel>("plain").SetContent("Beds", "12");
        _stage.Find<Property2ValLabel>("two").SetContent("Wall", "400", "+80");
        _stage.Find<IconPropertyLabel>("icon").SetContent("hourglass", "Time", "2:00", "2:30");
        _stage.Find<IconProperty2ValLabel>("iconTwo").SetContent("water", "Water", "30", "+5");

        var split = _stage.Find<TabContentSplit>("tabs");
        // The tab cells are set up before the loop reads them from TabItemGoDic.
        split.SetTabItem();
        foreach (var (index, cell) in split.TabItemGoDic)
        {
            // Index 0 becomes "Tab 1", switched on, with the number 0; index 1 becomes "Tab 2",
            // switched off, with 60.
            var tab = cell.GetComponent<TabComponent>()!;
            (tab.label!.text, tab.toggle.value) = ($"Tab {index + 1}", index == 0);
            tab.SetNewNum(index * 60);
        }
    }

    private void FillIn()
    {
        // "again" has one character more than "password", so the confirmation doesn't match.
        foreach (var (path, text) in new[] { ("name", "守夜人"), ("mail", "maren@hold"), ("password", "ember1234"), ("again", "ember12345") })
            _stage.Find<InputField>(path).value = text;
        _stage.Find<InputField>("name").isSelected = true;
        _stage.Find<IntSliderInputComponent>("slider").SetVaule(120, true, true, true, 0);
        _stage.Find<InputComponent>("amount").SetVaule(99, true, false, true);
        _stage.Find<Toggle>("choice").value = false;
        // Key 1 is the second tab, which ShowFields left switched off.
        _stage.Find<TabContentSplit>("tabs").TabItemGoDic[1].GetComponent<Toggle>()!.value = true;
    }

    private void ShowEffects()
    {
        _stage.Turn("SampleEffects");
        _stage.Find<FitWidget>("fitted").RefreshUI();
        _stage.Find<UpdateAnchorsWhenTextChange>("tag").text = "Short";
        List<BaseTabNewData> tabs = [new() { Text = "Town" }, new() { Text = "Army" }, new() { Text = "Wall" }];
        // The label is looked up first because both callbacks write to it: a tab index shows that
        // tab's text, so 2 gives "Wall", and the other callback shows "Back".
        var page = _stage.Find<Label>("strip/page");
        _stage.Find<BaseTabNew>("strip").InitTab(null, "The hold", tabs, 0, index => page.text = tabs[index].Text!, null, () =>
            page.text = "Back");
    }

    private void StartEffects()
    {
        _stage.Find<ComButtonGray>("gray").Gray = true;
        _stage.Find<EasyGray>("easyGray").Gray = true;
        _stage.Find<PaintAllWidget>("painted").PaintAll();
        // Replaces the "Short" set by ShowEffects, so that the widget has a change of text to
        // follow.
        _stage.Find<UpdateAnchorsWhenTextChange>("tag").text = "A longer text";
        _stage.Find<BaseTabNew>("strip").SetTab(2);
        var waiting = _stage.Find<Transform>("waiting").SceneObject;
        Indicator.Instance.Show("scene", new IndicatorVO { trigger = waiting, POS = INDICATOR_POS.CUSTOM, content = "Waiting" });
    }
}
