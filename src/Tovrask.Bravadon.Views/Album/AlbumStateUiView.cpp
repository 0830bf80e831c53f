#include "Tovrask.Bravadon.Views/Album/AlbumStateUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Host/Platform.h"

namespace Tovrask::Bravadon::Views
{

void AlbumCardUiView::Show(const AlbumChampionEntryData& champion) const
{
    nameText->SetText(champion.Name);
    lock->SetActive(champion.IsLocked);
    chosenMark->SetActive(false); // Only a hero can be chosen.
    Need(championUiView).SetData(champion.Card);
    championUiView->SetLocked(champion.IsLocked);
}

void AlbumCardUiView::Show(const AlbumHeroEntryData& hero) const
{
    nameText->SetText(hero.Name);
    lock->SetActive(hero.IsLocked);
    chosenMark->SetActive(hero.IsChosen);
    Need(heroUiView).Initialize(hero.Card);
    heroUiView->SetLevelBadgeVisibility(!hero.IsLocked);
    if (hero.IsLocked)
        heroUiView->SetDarkFaction();
}

void AlbumCollectionSection::SetContent(const AlbumChampionsSectionViewData& section)
{
    // The line breaks of this text are only meant for the synergy's tooltip.
    std::string description = section.Description;
    std::ranges::replace(description, '\n', ' ');
    titleLabel->SetText(section.Title);
    descriptionLabel->SetText(description);
    descriptionLabel->SetActive(!description.empty());
    ShowSprite(*iconImage, section.Icon);
    color = section.BackgroundColor;
    Q_EMIT colorChanged();
}

void AlbumStateUiView::SetTotalCards(const std::string& text, double share)
{
    cardsCollectedLabel->SetText(text);
    cardsCollectedFill->SetFillAmount(share);
}

template<class Entry>
void AlbumStateUiView::CreateCard(
    const Entry& entry, QQmlComponent& prefab, QQuickItem& holder, Event<std::string>& click)
{
    auto& card = Host::LoadView<AlbumCardUiView>(prefab, holder);
    card.Show(entry);
    card.OnButtonClicked().Add([&click, id = entry.Id] { click.Raise(id); });
    cards[entry.Id] = &card;
}

void AlbumStateUiView::CreateHeroSection(const std::vector<AlbumHeroEntryData>& heroes)
{
    for (const AlbumHeroEntryData& hero : heroes)
        CreateCard(hero, *heroCardPrefab, heroesSection->CharactersHolder(), OnHeroClicked);
}

void AlbumStateUiView::UpdateChampionsSections(
    std::vector<AlbumChampionsSectionViewData> sections, const std::string& sortingText)
{
    std::erase_if(cards, [this](const auto& card) { return !heroesSection->isAncestorOf(card.second); });
    for (AlbumCollectionSection* section : std::exchange(championSections, {}))
        section->Destroy();

    sortingButton->SetText(sortingText);
    waitingSections.assign(sections.begin(), sections.end());
    sectionCreation = Host::Platform::Current()
                          .frames.During(Host::FrameStage::Updaters)
                          .Subscribe(this, &AlbumStateUiView::CreateNextSection);
}

void AlbumStateUiView::UpdateChampionData(const AlbumChampionEntryData& champion)
{
    if (const auto card = cards.find(champion.Id); card != cards.end())
        card->second->Show(champion);
}

// Called in each frame until all sections are created.
void AlbumStateUiView::CreateNextSection()
{
    if (waitingSections.empty())
    {
        sectionCreation = {}; // ends the subscription that calls this function
        return;
    }

    const AlbumChampionsSectionViewData data = std::move(waitingSections.front());
    waitingSections.pop_front();
    auto& section = Host::LoadView<AlbumCollectionSection>(*championsSectionPrefab, *sectionsHolder);
    championSections.push_back(&section);
    section.SetContent(data);
    for (const AlbumChampionEntryData& champion : data.Champions)
        CreateCard(champion, *championCardPrefab, section.CharactersHolder(), OnChampionClicked);
}

}
