using System;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>The player's profile. The name, head and language are applied with "Save"; music and sounds are switched at once.</summary>
public sealed class ProfileWindow : Window
{
    private readonly ValidationBastideInputComponent _name;
    private readonly SelectLanguageComponent[] _languages;
    private HeadCarousel? _heads;
    private bool _isSaving;

    public ProfileWindow() : base("UI/ProfileWindow")
    {
        ValidationBastideInputComponent.RegisterValidator(new PlayerNameRule());
        _name = Part<ValidationBastideInputComponent>("name");
        _name.Reset();
        _name.value = PlayerModel.State.Name;
        _name.onSubmit += Save;

        _languages = [Part<SelectLanguageComponent>("english"), Part<SelectLanguageComponent>("chinese")];
        foreach (var choice in _languages) choice.selectToggle!.value = choice.LanguageKey == GameLanguage.Key;
        Switch("music", AudioFacade.GetMusicEnabled(), on => AudioFacade.SetMusicEnabled(on));
        Switch("sounds", AudioFacade.GetSoundEnabled(), on => AudioFacade.SetSoundEnabled(on));
        OnClick("save", Save);
    }

    protected override void OnShown() => _heads = new HeadCarousel(Part("heads"), PlayerModel.State.Head);

    protected override void OnClosed() => _heads?.Dispose();

    private void Switch(string part, bool isOn, Action<bool> set)
    {
        var toggle = Part<Toggle>(part);
        toggle.value = isOn;
        EventDelegate.Add(toggle.onChange, () => set(toggle.value));
    }

    private void Save()
    {
        if (_isSaving) return;
        string name = _name.value.Trim(), head = _heads!.Chosen;
        bool isRenamed = name != PlayerModel.State.Name;
        if (isRenamed && !_name.validator.IsValid(name, out string? error))
        {
            _name.SetError(error);
            return;
        }
        _isSaving = true;
        if (!isRenamed && head == PlayerModel.State.Head) Finish();
        else ServerLine.Ask(new CgSetProfile { Name = name, Head = head }, state =>
        {
            PlayerModel.Take(state);
            if (isRenamed) Toast.Say("profile_saved", state.Name);
            if (!IsClosed) Finish();
        }, () => _isSaving = false);
    }

    private void Finish()
    {
        Close();
        foreach (var choice in _languages)
            if (choice.selectToggle!.value && choice.LanguageKey != GameLanguage.Key) GameLanguage.Switch();
    }
}
